const { parse } = require('node:path');

// Fields without a value exist from the start, as the language has it: MobX can't follow one that isn't there.
const emptyFields = ({ types }) => ({
  visitor: {
    Class({ node }) {
      for (const member of node.body.body)
        if (types.isClassProperty(member) && !member.value && !member.declare && !member.abstract)
          Object.assign(member, { value: types.buildUndefinedNode(), definite: false });
    },
  },
});

// An index hands on what many modules export: each runs when the first of its exports is asked for, not all of them for one.
const lazyIndex = ({ types, template }) => {
  const one = template(`Object.defineProperty(exports, NAME, { enumerable: true, configurable: true, get: () => require(FROM)[LOCAL] });`);
  const all = template(`for (const name of Object.keys(require(FROM)))
    if (!(name in exports)) Object.defineProperty(exports, name, { enumerable: true, configurable: true, get: () => require(FROM)[name] });`);
  const text = ({ name, value }) => types.stringLiteral(name ?? value);
  return {
    visitor: {
      ExportNamedDeclaration(path) {
        const { source, specifiers } = path.node;
        if (source) path.replaceWithMultiple(specifiers.map(({ exported, local }) => one({ NAME: text(exported), LOCAL: text(local), FROM: source })));
      },
      ExportAllDeclaration: (path) => void path.replaceWithMultiple([all({ FROM: path.node.source })].flat()),
    },
  };
};

// The scripts of a page that the app shows: each is there as a text, after those that it imports. See `pageModule`.
const pageScripts = ({ transformSync, template }) => ({
  visitor: {
    Program({ node }, { file, filename }) {
      const plugins = ['@babel/plugin-transform-typescript', '@babel/plugin-transform-modules-commonjs'];
      const { code } = transformSync(file.code, { filename, plugins, configFile: false, comments: false, compact: true });
      const imported = Array.from(code.matchAll(/\brequire\("(.+?)"\)/g), ([, from], i) => ({ from, name: `texts${i}` }));
      node.body = [template.ast(`
        ${imported.map(({ from, name }) => `import { texts as ${name} } from '${from}';`).join('')}
        export const texts = { ${imported.map(({ name }) => `...${name}, `).join('')} './${parse(filename).name}': ${JSON.stringify(code)} };
      `, { sourceType: 'module' })].flat();
    },
  },
});

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', { web: { worklets: false, reanimated: false } }]],
    // In the browser animations run beside the app: it needs no copies of their code as texts.
    plugins: isWeb ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
    overrides: [
      { test: (file) => !!file && !file.includes('node_modules'), plugins: [emptyFields] },
      { test: (file) => /textMessage.script/.test(file), plugins: [pageScripts] },
      { test: (file) => /@react-navigation\/\w+\/lib\/module\/index\.js$/.test(file), plugins: [lazyIndex] },
    ],
  };
};
