const { getDefaultConfig } = require('expo/metro-config');
const writeLicences = require('./scripts/licences.cjs');

writeLicences();
const config = getDefaultConfig(__dirname);
// Modules run when they are first used, so that a start only pays for the first page.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
module.exports = config;
