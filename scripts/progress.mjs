const SAY_EVERY_MS = 20_000;

/** Prints a progress line now and then, for logs in which no line can be rewritten. */
export default class Progress {
  #total = 0;
  #done = 0;
  #startedAt = Date.now();
  #saidAt = Date.now();

  onTestRunStart(files) {
    this.#total = files.length;
  }

  onTestModuleEnd() {
    this.#done += 1;
    if (Date.now() - this.#saidAt < SAY_EVERY_MS) return;
    this.#saidAt = Date.now();
    const sec = Math.round((this.#saidAt - this.#startedAt) / 1000);
    console.log(`   ${this.#done} of ${this.#total} files after ${sec} s`);
  }
}
