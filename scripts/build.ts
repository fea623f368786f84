// Builds the app for the browser into dist, or into the folder that is named.
import { cpSync, globSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { optimised, quietExpo, run } from './run.ts';

const folder = process.argv[2] ?? 'dist';
run('expo', ['export', '-p', 'web', '--output-dir', folder], { ...quietExpo, ...optimised });

// The first page waits for the fonts: they load beside the script, not after it.
const start = join(folder, 'index.html');
const fonts = globSync('assets/**/*.ttf', { cwd: folder }).map((font) => `<link rel="preload" href="/${font}" as="font" crossorigin fetchpriority="low" />`);
writeFileSync(start, readFileSync(start, 'utf8').replace('</head>', `${fonts.join('')}</head>`));

// What reads business cards in the browser: it loads with the page that needs it.
const reader = ['tesseract.js/dist/worker.min.js', 'tesseract.js-core/tesseract-core-simd-lstm.{js,wasm}', '@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz'];
for (const file of globSync(reader, { cwd: 'node_modules' })) cpSync(join('node_modules', file), join(folder, 'tesseract', basename(file)));
