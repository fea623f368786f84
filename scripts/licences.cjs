// Writes the packages that the app is made of, with their licences, for the page that lists them. metro.config.js calls it, so that
// every bundle has them as they are installed.
const { existsSync, readdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');
const target = join(root, 'src/pages/attribution/ossLicenses.js');

/** What only builds the app: neither it nor what it needs for that is in there. */
const tools = /^(@babel\/(?!runtime)|@expo\/|@jest\/|@react-native\/(babel|codegen|community-cli|debugger|dev-middleware|gradle)|@sentry\/(bundler|cli|expo)|@types\/|babel-|expo-modules-(autolinking|cli)|hermes-|metro|node-linux|react-devtools|yargs)/;

/** Where a package finds another one that it needs: the nearest folder counts. */
function found(packages, from, name) {
  for (let place = from; ; place = place.slice(0, Math.max(0, place.lastIndexOf('/node_modules/')))) {
    const path = join(place, 'node_modules', name);
    if (packages[path]) return path;
    if (place === '') return undefined;
  }
}

function inApp() {
  const { packages } = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8'));
  const paths = new Set();
  const add = (from) => {
    const { dependencies, optionalDependencies } = packages[from];
    for (const name of Object.keys({ ...dependencies, ...optionalDependencies })) {
      const path = tools.test(name) ? undefined : found(packages, from, name);
      if (!path || paths.has(path) || !existsSync(join(root, path))) continue;
      paths.add(path);
      add(path);
    }
  };
  add('');
  // The bundler adds these to every bundle.
  return [...paths, 'node_modules/metro-runtime', 'node_modules/@react-native/js-polyfills'];
}

/** Packages whose files hold the terms of a licence, and how those begin. */
const terms = { MIT: ['react', 'Permission'], ISC: ['lucide-react-native', 'Permission'] };

/** Undoes the breaks of full lines, which stand in the wrong places on a phone. */
const unwrapped = (text) => text.replace(/(?<=.{55}[^\s=*-])[ \t]*\r?\n[ \t]*(?!\([a-z\d]+\)|\d+\.|[\s*•=-])/g, ' ').replace(/^[ \t]+/gm, '');

function licenceFiles(folder) {
  const files = readdirSync(folder, { withFileTypes: true }).filter((one) => one.isFile() && /^(licen[cs]e|copying|notice)(\.(md|txt))?$/i.test(one.name));
  return files.map(({ name }) => readFileSync(join(folder, name), 'utf8').trim()).join('\n\n');
}

/** Many packages only name their licence: its terms then come from another one. */
function licenceOf(folder, { name, license, author }) {
  const text = licenceFiles(folder);
  if (text) return text;
  // These terms name nobody.
  if (license === 'Apache-2.0') return licenceFiles(join(root, 'node_modules/tesseract.js'));
  if (!terms[license]) return String(license);
  const [known, start] = terms[license];
  const standard = licenceFiles(join(root, 'node_modules', known));
  return `Copyright (c) ${author?.name ?? author ?? `the authors of ${name}`}\n\n${standard.slice(standard.indexOf(start))}`;
}

module.exports = function writeLicences() {
  // Many packages have the same one: it is written once.
  const texts = [];
  const lines = new Map();
  for (const path of inApp()) {
    const about = JSON.parse(readFileSync(join(root, path, 'package.json'), 'utf8'));
    const license = unwrapped(licenceOf(join(root, path), about));
    if (!texts.includes(license)) texts.push(license);
    const [name, description] = [about.name, about.description ?? ''].map((text) => JSON.stringify(text));
    lines.set(about.name, `  ${name}: { name: ${name}, description: ${description}, license: texts[${texts.indexOf(license)}] },`);
  }
  const packages = [...lines.keys()].sort().map((name) => lines.get(name));
  // Builds that run side by side never read half of it.
  const draft = `${target}.${process.pid}`;
  writeFileSync(draft, `const texts = ${JSON.stringify(texts)};\nexport const ossLicenses = {\n${packages.join('\n')}\n};\n`);
  renameSync(draft, target);
};
