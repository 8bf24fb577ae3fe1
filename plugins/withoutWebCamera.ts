import { CodeGenerator, type ConfigPlugin, withProjectBuildGradle } from 'expo/config-plugins';

const CLIENT = 'android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java';

const GRADLE_CHECK = `\
// 'npm ci' patches this file so that web pages can't use the camera, but not with '--ignore-scripts'.
if (!file("../node_modules/react-native-webview/${CLIENT}").text.contains("unusedPermissionRequest(")) {
  throw new GradleException("Web pages could use the camera: run 'npx patch-package', then build again")
}`;

/**
 * Keeps an Android build from starting if web pages inside the app could use the camera. `react-native-webview` has no
 * setting for that, so `patches` changes its code. Upload fields still work: they open the camera app.
 */
const withoutWebCamera: ConfigPlugin = (config) =>
  withProjectBuildGradle(config, (mod) => {
    mod.modResults.contents = CodeGenerator.mergeContents({
      src: mod.modResults.contents,
      newSrc: GRADLE_CHECK,
      tag: 'no-web-camera',
      anchor: /^apply plugin/m,
      offset: 0,
      comment: '//',
    }).contents;
    return mod;
  });

export default withoutWebCamera;
