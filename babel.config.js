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

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    overrides: [{ test: (file) => !!file && !file.includes('node_modules'), plugins: [emptyFields] }],
  };
};
