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

// The page of a route runs when it first opens: its import becomes a call in the place where its name stands.
const laterImports = ({ types }) => ({
  visitor: {
    ImportDeclaration(path) {
      const { importKind, source, specifiers } = path.node;
      if (importKind === 'type') return;
      for (const { imported, local } of specifiers)
        for (const use of path.scope.getBinding(local.name).referencePaths)
          use.replaceWith(types.memberExpression(types.callExpression(types.identifier('require'), [types.cloneNode(source)]), types.cloneNode(imported)));
      path.remove();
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
      { test: (file) => !!file?.endsWith('/src/start/pages.ts'), plugins: [laterImports] },
    ],
  };
};
