import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { gzipSync } from 'node:zlib';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';

const outDir = process.env.DADU_DIST ?? 'dist';

/** Puts all modules of the first screen into one file. */
const FIRST_SCREEN = {
  ...{ name: 'first-screen', tags: ['$initial'] as '$initial'[], priority: 2 },
  includeDependenciesRecursively: false,
};

/** Puts modules that several screens share into files that are large enough to be worth a request. */
const SHARED = {
  ...{ name: 'shared', minShareCount: 2, priority: 1 },
  ...{ entriesAware: true, entriesAwareMergeThreshold: 2000 },
  includeDependenciesRecursively: false,
};

const LICENCES = 'licences.txt';
/** Folders of other people's work that the bundler doesn't see. The build adds the packages that it uses. */
const foreignFolders = new Set(['node_modules/cryptocurrency-icons', 'src/assets/voice']);
/** Packages that lack their licence text, and the package of the same authors that has it. */
const LICENCE_ELSEWHERE: Readonly<Record<string, string>> = {
  'node_modules/@react-native/normalize-colors': 'node_modules/react-native',
};

export default defineConfig({
  plugins: [react(), usedPackages(), licences(), installedFiles(), firstLoadSize()],
  resolve: { alias: [{ find: /^react-native$/, replacement: 'react-native-web' }] },
  cacheDir: `node_modules/.vite-${outDir}`,
  build: {
    ...{
      outDir,
      target: ['chrome116', 'firefox115', 'safari17'],
      assetsInlineLimit: 0,
      chunkSizeWarningLimit: 2000,
    },
    rolldownOptions: {
      output: {
        codeSplitting: { groups: [FIRST_SCREEN, SHARED] },
        // By default the name would list all files that import the chunk.
        chunkFileNames: ({ name }) => `assets/${name.replace(/~.*/, '')}-[hash].js`,
      },
    },
  },
  worker: { format: 'es', plugins: () => [usedPackages()] },
});

/**
 * Notes the packages that have code or files in a bundle. Each worker has a bundle of its own, which is built
 * before the page's.
 */
function usedPackages(): Plugin {
  return {
    name: 'used-packages',
    apply: 'build',
    generateBundle(_, bundle) {
      for (const part of Object.values(bundle)) {
        const files =
          part.type === 'asset'
            ? part.originalFileNames
            : Object.keys(part.modules).filter((id) => part.modules[id]?.renderedLength);
        for (const file of files) {
          const [folder] = /^.*node_modules\/(@[^/]+\/)?[^/]+/.exec(file) ?? [];
          if (folder) foreignFolders.add(relative('', folder));
        }
      }
    },
  };
}

/** Writes the licence texts of all foreign work in the build into one file, each text once. */
function licences(): Plugin {
  return {
    name: 'licences',
    apply: 'build',
    writeBundle({ dir = outDir }) {
      const owners = new Map<string, string[]>();
      for (const folder of [...foreignFolders].sort()) {
        const home = LICENCE_ELSEWHERE[folder] ?? folder;
        const files = readdirSync(home).filter((file) =>
          /^(licen[cs]e|notice|copying)/i.test(file),
        );
        if (files.length === 0) this.error(`${folder} has no licence text`);
        for (const file of files) {
          const text = readFileSync(join(home, file), 'utf8').trim();
          owners.set(text, [...(owners.get(text) ?? []), `${folder}/${file}`]);
        }
      }
      const line = '='.repeat(80);
      const parts = [...owners].map(([text, names]) =>
        [line, ...names, line, '', text, ''].join('\n'),
      );
      writeFileSync(join(dir, LICENCES), parts.join('\n'));
    },
  };
}

/**
 * Writes the list of all built files into the service worker, which stores them on the device. The licence
 * texts stay on the server, because the app never reads them.
 */
function installedFiles(): Plugin {
  return {
    name: 'installed-files',
    apply: 'build',
    writeBundle({ dir = outDir }) {
      const files = readdirSync(dir, { recursive: true, encoding: 'utf8' })
        .filter((file) => statSync(join(dir, file)).isFile() && !['sw.js', LICENCES].includes(file))
        .sort();
      const digests = files.map((file) => [`/${file}`, digestOf(readFileSync(join(dir, file)))]);
      const list = JSON.stringify(Object.fromEntries(digests));
      const source = readFileSync('src/platform/service-worker.js', 'utf8')
        .replace('__BUILD__', createHash('sha256').update(list).digest('hex').slice(0, 16))
        .replace('__FILES__', list);
      writeFileSync(join(dir, 'sw.js'), source);
    },
  };
}

/** A digest as browsers check it (subresource integrity). */
const digestOf = (content: Buffer): string =>
  `sha256-${createHash('sha256').update(content).digest('base64')}`;

/**
 * Reports the compressed size of all scripts and styles that the first screen loads, and fails above the
 * limit.
 */
function firstLoadSize(): Plugin {
  const limitKb = 300;
  return {
    name: 'first-load-size',
    apply: 'build',
    writeBundle(_, bundle) {
      const needed = new Set<string>();
      const visit = (file: string) => {
        const part = bundle[file];
        if (!part || needed.has(file)) return;
        needed.add(file);
        if (part.type === 'chunk') part.imports.forEach(visit);
      };
      for (const part of Object.values(bundle)) {
        if (part.type === 'chunk' && part.isEntry) visit(part.fileName);
        if (part.type === 'asset' && part.fileName.endsWith('.css')) needed.add(part.fileName);
      }
      let bytes = 0;
      for (const file of needed) {
        const part = bundle[file];
        if (part) bytes += gzipSync(part.type === 'chunk' ? part.code : part.source).length;
      }
      const kb = Math.round(bytes / 1024);
      console.log(`first load: ${kb} KB compressed (limit ${limitKb} KB)`);
      if (kb > limitKb) this.error(`the first load is too large: ${kb} KB`);
    },
  };
}
