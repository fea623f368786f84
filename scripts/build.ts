// Builds the app for the browser into dist, or into the folder that is named.
import { cpSync, globSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { optimised, quietExpo, run } from './run.ts';

const folder = process.argv[2] ?? 'dist';
run('expo', ['export', '-p', 'web', '--output-dir', folder], { ...quietExpo, ...optimised });

// The fonts' Latin letters load beside the first script, not after it; a wide window only frames the app.
const fonts = globSync('assets/**/*-latin-{400,600,700,900}-*.woff2', { cwd: folder });
const preloads = fonts.map((file) => `<link rel="preload" href="/${file}" as="font" media="(width < 600px)" crossorigin fetchpriority="low" />`);
const start = join(folder, 'index.html');
writeFileSync(start, readFileSync(start, 'utf8').replace('</body>', `${preloads.join('')}</body>`));

// What reads business cards in the browser: it loads with the page that needs it.
const reader = ['tesseract.js/dist/worker.min.js', 'tesseract.js-core/tesseract-core-simd-lstm.{js,wasm}', '@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz'];
for (const file of globSync(reader, { cwd: 'node_modules' })) cpSync(join('node_modules', file), join(folder, 'tesseract', basename(file)));
