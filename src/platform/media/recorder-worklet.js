/** A tenth of a second. */
const PIECE_SAMPLES = 1600;

/**
 * Sends the microphone's sound to the page in pieces. After the message to stop, the last piece is followed
 * by null.
 */
class Recorder extends AudioWorkletProcessor {
  piece = new Float32Array(PIECE_SAMPLES);
  length = 0;
  isOver = false;

  constructor() {
    super();
    this.port.onmessage = () => {
      this.isOver = true;
      this.handOn();
      this.port.postMessage(null);
    };
  }

  process([[samples = []]]) {
    if (this.isOver) return false;
    for (const sample of samples) {
      this.piece[this.length++] = sample;
      if (this.length === PIECE_SAMPLES) this.handOn();
    }
    return true;
  }

  handOn() {
    this.port.postMessage(this.piece.slice(0, this.length));
    this.length = 0;
  }
}

registerProcessor('recorder', Recorder);
