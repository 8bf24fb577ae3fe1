/** Node loads code by import() only with a flag of its own; tests load it by require instead. */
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
