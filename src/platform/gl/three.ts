// The part of three that the app uses. Metro keeps all that a module exports, needed or not, so
// it gives this one to whoever imports `three`, also to three's addons. What is missing here, the
// test names.
export { PerspectiveCamera } from 'three/src/cameras/PerspectiveCamera.js';
export {
  ACESFilmicToneMapping,
  DoubleSide,
  LinearFilter,
  NoColorSpace,
  SRGBColorSpace,
  BackSide,
} from 'three/src/constants.js';
export { BufferAttribute, Float32BufferAttribute } from 'three/src/core/BufferAttribute.js';
export { BufferGeometry } from 'three/src/core/BufferGeometry.js';
export { Object3D } from 'three/src/core/Object3D.js';
export { PMREMGenerator } from 'three/src/extras/PMREMGenerator.js';
export { BoxGeometry } from 'three/src/geometries/BoxGeometry.js';
export { PlaneGeometry } from 'three/src/geometries/PlaneGeometry.js';
export { DirectionalLight } from 'three/src/lights/DirectionalLight.js';
export { HemisphereLight } from 'three/src/lights/HemisphereLight.js';
export { PointLight } from 'three/src/lights/PointLight.js';
export { MeshBasicMaterial } from 'three/src/materials/MeshBasicMaterial.js';
export { MeshLambertMaterial } from 'three/src/materials/MeshLambertMaterial.js';
export { MeshStandardMaterial } from 'three/src/materials/MeshStandardMaterial.js';
export { Box3 } from 'three/src/math/Box3.js';
export { Euler } from 'three/src/math/Euler.js';
export { MathUtils } from 'three/src/math/MathUtils.js';
export { Matrix3 } from 'three/src/math/Matrix3.js';
export { Matrix4 } from 'three/src/math/Matrix4.js';
export { Vector2 } from 'three/src/math/Vector2.js';
export { Vector3 } from 'three/src/math/Vector3.js';
export { Group } from 'three/src/objects/Group.js';
export { InstancedMesh } from 'three/src/objects/InstancedMesh.js';
export { Mesh } from 'three/src/objects/Mesh.js';
export { WebGLRenderer } from 'three/src/renderers/WebGLRenderer.js';
export { Scene } from 'three/src/scenes/Scene.js';
export { DataTexture } from 'three/src/textures/DataTexture.js';
export { Texture } from 'three/src/textures/Texture.js';
