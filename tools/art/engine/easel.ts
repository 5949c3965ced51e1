// The easel: draws up to 16 figures into the cells of one picture, in two passes (see shaders.ts).
import {
  type Blending,
  BufferGeometry,
  type Camera,
  CanvasTexture,
  DoubleSide,
  Float32BufferAttribute,
  GLSL3,
  LinearFilter,
  LinearSRGBColorSpace,
  type Material,
  Matrix4,
  Mesh,
  NearestFilter,
  NoBlending,
  NoColorSpace,
  OrthographicCamera,
  PlaneGeometry,
  Scene,
  ShaderMaterial,
  Vector2,
  Vector4,
  WebGLRenderer,
  WebGLRenderTarget,
} from 'three';
import type { Pattern } from '../facts/types';
import { canvas } from './canvas';
import { type Clay, clearClay, finishedMesh, startFigure } from './clay';
import { CELLS, DEPTH, INK_FRAGMENT, INK_VERTEX, WHERE_FRAGMENT, WHERE_VERTEX } from './shaders';

/** A camera and the frame it fills. */
export interface View {
  /** Degrees: 0 sees the face, 180 the back, -90 the figure looking to the right. */
  yaw: number;
  /** How far the camera looks down. */
  pitch: number;
  /** Degrees by which the picture is turned round the ground point, against the clock. */
  roll?: number;
  /** Pixels per unit. */
  scale: number;
  w: number;
  h: number;
  /** The ground point in the frame. */
  ax: number;
  ay: number;
}

interface Cell {
  rect: Vector4;
  scale: number;
  /** The ground point in the picture, from the lower left. */
  x: number;
  y: number;
  /** Where the figure reaches: left, bottom, right, top. */
  reach: [number, number, number, number];
  alone: boolean;
}

export interface Easel {
  width: number;
  height: number;
  /** Each pixel is drawn this many times larger in both directions. */
  smooth: number;
  clay: Clay;
  cells: Cell[];
  camera: OrthographicCamera;
  gl: WebGLRenderer;
  /** Faces are drawn into the slots of one picture. */
  faces: { pen: CanvasRenderingContext2D; texture: CanvasTexture; slots: string[]; used: Set<number> };
  large: WebGLRenderTarget;
  sheet: WebGLRenderTarget;
  /** The sheet in work needs its pattern masks; they cost two more copies of the whole picture. */
  patterned: boolean;
  where: ShaderMaterial;
  ink: ShaderMaterial;
  copy: ShaderMaterial;
  scenes: { figures: Scene; areas: Scene; copy: Scene };
}

const FACE = 512;
const SLOTS = 16;

function scene(geometry: BufferGeometry, material: Material): Scene {
  const mesh = new Mesh(geometry, material);
  mesh.frustumCulled = false;
  const s = new Scene();
  s.add(mesh);
  return s;
}

export function createEasel(width: number, height: number, clay: Clay, smooth = 3): Easel {
  const gl = new WebGLRenderer({
    antialias: false,
    alpha: true,
    preserveDrawingBuffer: true,
    premultipliedAlpha: true,
  });
  gl.outputColorSpace = LinearSRGBColorSpace;
  gl.setClearColor(0, 0);
  gl.autoClear = false;
  gl.setSize(width, height, false);
  const exact = { minFilter: NearestFilter, magFilter: NearestFilter, generateMipmaps: false } as const;
  const large = new WebGLRenderTarget(width * smooth, height * smooth, { ...exact, count: 2 });
  const sheet = new WebGLRenderTarget(width, height, { ...exact, count: 4, depthBuffer: false });

  const [faces, pen] = canvas(FACE * 4, FACE * 4);
  const texture = new CanvasTexture(faces);
  Object.assign(texture, {
    flipY: false,
    premultiplyAlpha: true,
    generateMipmaps: false,
    minFilter: LinearFilter,
    colorSpace: NoColorSpace,
  });

  const flat = { depthTest: false, depthWrite: false, blending: NoBlending as Blending };
  const where = new ShaderMaterial({
    glslVersion: GLSL3,
    side: DoubleSide,
    uniforms: {
      faces: { value: texture },
      size: { value: new Vector2(width * smooth, height * smooth) },
      view: { value: Array.from({ length: CELLS }, () => new Matrix4()) },
      put: { value: Array.from({ length: CELLS }, () => new Vector4()) },
      rect: { value: Array.from({ length: CELLS }, () => new Vector4()) },
      look: { value: Array.from({ length: CELLS }, () => new Vector4()) },
    },
    vertexShader: WHERE_VERTEX,
    fragmentShader: WHERE_FRAGMENT,
  });
  const ink = new ShaderMaterial({
    ...flat,
    glslVersion: GLSL3,
    defines: { SS: smooth },
    uniforms: { A: { value: large.textures[0] }, B: { value: large.textures[1] }, line: { value: 2 } },
    vertexShader: INK_VERTEX,
    fragmentShader: INK_FRAGMENT,
  });
  const copy = new ShaderMaterial({
    ...flat,
    glslVersion: GLSL3,
    uniforms: { source: { value: null } },
    vertexShader: 'void main() { gl_Position = vec4(position.xy, 0., 1.); }',
    fragmentShader: `precision highp float; uniform sampler2D source; out vec4 colour;
      void main() { colour = texelFetch(source, ivec2(gl_FragCoord.xy), 0); }`,
  });
  return {
    width,
    height,
    smooth,
    clay,
    cells: [],
    camera: new OrthographicCamera(),
    gl,
    faces: { pen, texture, slots: [], used: new Set() },
    large,
    sheet,
    patterned: false,
    where,
    ink,
    copy,
    scenes: {
      figures: scene(clay.mesh, where),
      areas: scene(new BufferGeometry(), ink),
      copy: scene(new PlaneGeometry(2, 2), copy),
    },
  };
}

/** An empty picture and no open cells. */
export function clearEasel(e: Easel): void {
  e.gl.setRenderTarget(e.sheet);
  e.gl.clear();
  restart(e);
}

function restart(e: Easel): void {
  clearClay(e.clay);
  e.cells = [];
  e.faces.used.clear();
}

/** Aims the easel's camera: the frame of the view, seen from its side. */
function aim(c: OrthographicCamera, v: View): void {
  const yaw = (v.yaw * Math.PI) / 180;
  const pitch = (v.pitch * Math.PI) / 180;
  c.left = -v.ax / v.scale;
  c.right = (v.w - v.ax) / v.scale;
  c.top = v.ay / v.scale;
  c.bottom = (v.ay - v.h) / v.scale;
  c.near = 0.01;
  c.far = DEPTH;
  c.position.set(Math.sin(yaw) * Math.cos(pitch), Math.sin(pitch), Math.cos(yaw) * Math.cos(pitch));
  c.position.multiplyScalar(DEPTH / 2);
  c.lookAt(0, 0, 0);
  if (v.roll) c.rotateZ((-v.roll * Math.PI) / 180);
  c.updateProjectionMatrix();
  c.updateMatrixWorld();
}

/** The slot that holds this face; it is drawn when no earlier figure had it. */
function faceSlot(e: Easel, face: Face): number {
  const { slots, used, pen, texture } = e.faces;
  let slot = slots.indexOf(face.key);
  if (slot < 0) {
    slot = slots.length < SLOTS ? slots.length : slots.findIndex((_, k) => !used.has(k));
    slots[slot] = face.key;
    const [x, y] = [(slot % 4) * FACE, (slot >> 2) * FACE];
    pen.clearRect(x, y, FACE, FACE);
    pen.drawImage(face.draw(), x, y, FACE, FACE);
    texture.needsUpdate = true;
  }
  used.add(slot);
  return slot;
}

export interface Face {
  /** Faces with the same key look the same, and are drawn once. */
  key: string;
  draw(): HTMLCanvasElement;
  /** Degrees that the face slides round the head towards the camera. */
  slide: number;
}

/**
 * Opens a cell at x, y (from the top left); what is modelled next belongs to it. `alone` keeps only the worn item.
 * The returned camera is the easel's own: it holds until the next cell opens.
 */
export function openCell(e: Easel, view: View, x: number, y: number, face?: Face, alone = false): Camera {
  const i = e.cells.length;
  const k = e.smooth;
  const bottom = e.height - y - view.h;
  const u = e.where.uniforms;
  aim(e.camera, view);
  const slot = face ? faceSlot(e, face) : 0;
  u.view.value[i].copy(e.camera.matrixWorldInverse);
  u.put.value[i].set((x + view.ax) * k, (bottom + view.h - view.ay) * k, view.scale * k, 0);
  u.look.value[i].set(slot % 4, slot >> 2, face?.slide ?? 0, 0);
  const rect = new Vector4(x, bottom, x + view.w, bottom + view.h).multiplyScalar(k);
  u.rect.value[i].copy(rect);
  startFigure(e.clay, i);
  const foot = { x: x + view.ax, y: bottom + view.h - view.ay };
  e.cells.push({ rect, scale: view.scale, ...foot, reach: [0, 0, 0, 0], alone });
  return e.camera;
}

/** The figure is finished: the ink pass needs to work only as far as it reaches. */
export function closeCell(e: Easel, margin = 6): void {
  const cell = e.cells[e.cells.length - 1];
  const m = e.camera.matrixWorldInverse.elements;
  const p = e.clay.pos;
  let [left, bottom, right, top] = [1e9, 1e9, -1e9, -1e9];
  for (let i = e.clay.firstPoint * 3; i < e.clay.points * 3; i += 3) {
    const x = m[0] * p[i] + m[4] * p[i + 1] + m[8] * p[i + 2];
    const y = m[1] * p[i] + m[5] * p[i + 1] + m[9] * p[i + 2];
    left = Math.min(left, x);
    right = Math.max(right, x);
    bottom = Math.min(bottom, y);
    top = Math.max(top, y);
  }
  const [l, b, r, t] = cell.rect.toArray().map((v) => v / e.smooth);
  cell.reach = [
    Math.max(l, Math.floor(cell.x + left * cell.scale - margin)),
    Math.max(b, Math.floor(cell.y + bottom * cell.scale - margin)),
    Math.min(r, Math.ceil(cell.x + right * cell.scale + margin)),
    Math.min(t, Math.ceil(cell.y + top * cell.scale + margin)),
  ];
}

/** Cells, faces and points are all limited in one drawing. */
export const easelFull = (e: Easel) => e.cells.length >= CELLS || e.faces.used.size >= SLOTS || e.clay.points > 230_000;

/** Both passes for all open cells at once; `line`: width of the outline in pixels. */
export function drawCells(e: Easel, line: number): void {
  if (!e.cells.length) return;
  finishedMesh(e.clay);
  const corners: number[] = [];
  const rects: number[] = [];
  const alone: number[] = [];
  const index: number[] = [];
  e.cells.forEach((cell, i) => {
    const [l, b, r, t] = cell.reach;
    const x = (v: number) => (v / e.width) * 2 - 1;
    const y = (v: number) => (v / e.height) * 2 - 1;
    corners.push(x(l), y(b), 0, x(r), y(b), 0, x(r), y(t), 0, x(l), y(t), 0);
    for (let k = 0; k < 4; k++) {
      rects.push(...cell.rect.toArray());
      alone.push(cell.alone ? 1 : 0);
    }
    index.push(...[0, 1, 2, 0, 2, 3].map((k) => k + i * 4));
  });
  const areas = e.scenes.areas.children[0] as Mesh;
  areas.geometry.dispose();
  areas.geometry = new BufferGeometry()
    .setIndex(index)
    .setAttribute('position', new Float32BufferAttribute(corners, 3))
    .setAttribute('rect', new Float32BufferAttribute(rects, 4))
    .setAttribute('alone', new Float32BufferAttribute(alone, 1));
  e.gl.setRenderTarget(e.large);
  e.gl.clear();
  e.gl.render(e.scenes.figures, e.camera);
  e.ink.uniforms.line.value = line * e.smooth;
  e.gl.setRenderTarget(e.sheet);
  e.gl.render(e.scenes.areas, e.camera);
  restart(e);
}

/** What the drawn cells show: the colours, what takes the kit colour, what takes a pattern's second colour. */
export function easelPicture(e: Easel, which: 'colour' | 'mask' | Pattern): HTMLCanvasElement {
  e.copy.uniforms.source.value = e.sheet.textures[{ colour: 0, mask: 1, stripes: 2, checks: 3 }[which]];
  e.gl.setRenderTarget(null);
  e.gl.clear();
  e.gl.render(e.scenes.copy, e.camera);
  return e.gl.domElement;
}
