/** In tests, import() becomes require(), because Node supports import() in Jest only with an experimental flag. */
const importByRequire = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [path] = parentPath.node.arguments;
      parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${path}))`);
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ['babel-preset-expo'], env: { test: { plugins: [importByRequire] } } };
};
