import {
  Filter,
  type FilterSystem,
  GlProgram,
  Matrix,
  type RenderSurface,
  type Texture,
  UniformGroup,
} from 'pixi.js';
import type { Vec2 } from '../geometry';
import type { Node } from '../nodes/Node';
import { screen } from '../screen';
import { changes } from './changes';
import type { Material, MaterialInstance } from './Material';

type Settings = Readonly<Record<string, number | Vec2>>;

interface Look {
  /** The settings with their initial values. */
  readonly settings: Settings;
  /**
   * The body of a GLSL function that returns a pixel's colour, premultiplied by its alpha. Beside the settings it can
   * use `color`, the original pixel; `world`, its world position; and `box`, its position on the node from 0 to 1.
   */
  readonly glsl: string;
  /** Whether it reads pixels at other positions, which may be outside the screen, and may enlarge them. */
  readonly isMoving?: boolean;
}

/** `offset` is the wave's centre relative to that of the screen. At `time` 1 it has reached all corners. */
const WAVE: Settings = { time: 0, offset: { x: 0, y: 0 }, scale: 1 };
const WAVE_EDGE = `
  float soft = 240.0 / max(scale, 0.01);
  float reach = distance(uMiddle, uCorner) + length(offset) + soft;
  float inside = 1.0 - smoothstep(time * reach - soft, time * reach, distance(world, uMiddle + offset));`;

const looks = {
  'wave-show': { settings: WAVE, glsl: `${WAVE_EDGE} return color * inside;` },
  'wave-hide': { settings: WAVE, glsl: `${WAVE_EDGE} return color * (1.0 - inside);` },
  /** Stretches a part of the picture over the whole node, and fades it out at the left and right edges. */
  border: {
    isMoving: true,
    settings: { renderFrom: { x: 0, y: 0 }, renderTo: { x: 1, y: 1 }, gradientX: { x: 0, y: 0 } },
    glsl: `
      vec2 fade = vec2(box.x, 1.0 - box.x) / max(gradientX, vec2(0.0001));
      return colorAt(mix(renderFrom, renderTo, box)) * clamp(fade.x, 0.0, 1.0) * clamp(fade.y, 0.0, 1.0);`,
  },
  /** Fades out towards two world heights, given as lower and upper limit. */
  fader: {
    settings: { limits: { x: -1e6, y: 1e6 } },
    glsl: `return color * smoothstep(0.0, 40.0, min(world.y - limits.x, limits.y - world.y));`,
  },
  rounded: {
    settings: { radius: 0, size: { x: 1e6, y: 1e6 } },
    glsl: `
      vec2 beyond = abs(box - 0.5) * size - 0.5 * size + radius;
      float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
      return color * clamp(0.5 - outside, 0.0, 1.0);`,
  },
} satisfies Record<string, Look>;

export type MaterialName = keyof typeof looks;

const vertex = `
  in vec2 aPosition;
  out vec2 vTextureCoord;
  out vec2 vPixel;
  uniform vec4 uInputSize;
  uniform vec4 uOutputFrame;
  uniform vec4 uOutputTexture;
  uniform vec4 uGlobalFrame;

  void main() {
    vec2 place = aPosition * uOutputFrame.zw + uOutputFrame.xy;
    vPixel = place + uGlobalFrame.xy;
    vTextureCoord = aPosition * uOutputFrame.zw * uInputSize.zw;
    vec2 clip = place * 2.0 / uOutputTexture.xy - 1.0;
    gl_Position = vec4(clip.x, clip.y * uOutputTexture.z, 0.0, 1.0);
  }`;

const fragment = ({ settings, glsl }: Look) => `
  in vec2 vTextureCoord;
  in vec2 vPixel;
  uniform sampler2D uTexture;
  uniform vec4 uInputSize;
  uniform mat3 uToWorld;
  uniform mat3 uToBox;
  uniform mat3 uFromBox;
  uniform vec2 uMiddle;
  uniform vec2 uCorner;
  ${Object.entries(settings)
    .map(([name, value]) => `uniform ${typeof value === 'number' ? 'float' : 'vec2'} ${name};`)
    .join('\n')}

  vec4 colorAt(vec2 box) {
    vec2 pixel = (uFromBox * vec3(box, 1.0)).xy;
    return texture(uTexture, vTextureCoord + (pixel - vPixel) * uInputSize.zw);
  }

  vec4 look(vec4 color, vec2 world, vec2 box) {
    ${glsl}
  }

  void main() {
    vec3 pixel = vec3(vPixel, 1.0);
    finalColor = look(texture(uTexture, vTextureCoord), (uToWorld * pixel).xy, (uToBox * pixel).xy);
  }`;

// PixiJS writes into the objects that describe uniforms, so they cannot be shared.
const matrix = () => ({ value: new Matrix(), type: 'mat3x3<f32>' }) as const;
const number = (value: number) => ({ value, type: 'f32' }) as const;
const vector = (value: Vec2) => ({ value, type: 'vec2<f32>' }) as const;
const zero = { x: 0, y: 0 };

/** Matrices and points that place the picture, updated whenever it is drawn. */
const createPlaces = () =>
  new UniformGroup({
    uToWorld: matrix(),
    uToBox: matrix(),
    uFromBox: matrix(),
    uMiddle: vector(zero),
    uCorner: vector(zero),
  });

const createSettings = (settings: Settings) =>
  new UniformGroup(
    Object.fromEntries(
      Object.entries(settings).map(([name, value]) => [
        name,
        typeof value === 'number' ? number(value) : vector(value),
      ]),
    ),
  );

/** The instance of a material for one picture. */
class MaterialFilter extends Filter implements MaterialInstance {
  readonly #node: Node;
  readonly #places: ReturnType<typeof createPlaces>;
  readonly #settings: Record<string, unknown>;
  readonly #name: MaterialName;

  constructor(name: MaterialName, node: Node) {
    const look: Look = looks[name];
    const places = createPlaces();
    const settings = createSettings(look.settings);
    super({
      glProgram: GlProgram.from({ vertex, fragment: fragment(look), preferredFragmentPrecision: 'highp' }),
      resources: { places, settings },
      ...(look.isMoving ? { clipToViewport: false, resolution: 2 } : {}),
    });
    this.#node = node;
    this.#places = places;
    this.#settings = settings.uniforms;
    this.#name = name;
  }

  get filter(): Filter {
    return this;
  }

  defines(name: string): boolean {
    return Object.hasOwn(this.#settings, name);
  }

  set(name: string, value: unknown): void {
    if (!this.defines(name))
      return console.warn(`Not found property '${name}' of the material '${this.#name}'`);
    this.#settings[name] = value;
    changes.note();
  }

  override apply(system: FilterSystem, input: Texture, output: RenderSurface, clear: boolean): void {
    const node = this.#node;
    const { uniforms } = this.#places;
    const fromNode = node.view.worldTransform;
    const toNode = fromNode.clone().invert();
    uniforms.uToWorld = toNode.clone().prepend(node.worldMatrix());
    const { width, height, anchorX, anchorY } = node;
    uniforms.uFromBox = new Matrix(width, 0, 0, height, -anchorX * width, -anchorY * height).prepend(
      fromNode,
    );
    uniforms.uToBox = uniforms.uFromBox.clone().invert();
    uniforms.uCorner = uniforms.uToWorld.apply({ x: 0, y: 0 });
    uniforms.uMiddle = uniforms.uToWorld.apply({ x: screen.frame.width / 2, y: screen.frame.height / 2 });
    super.apply(system, input, output, clear);
  }
}

const createMaterial = (name: MaterialName): Material => ({
  name,
  instantiate: (node) => new MaterialFilter(name, node),
});

export const materials: Readonly<Record<MaterialName, Material>> = {
  'wave-show': createMaterial('wave-show'),
  'wave-hide': createMaterial('wave-hide'),
  border: createMaterial('border'),
  fader: createMaterial('fader'),
  rounded: createMaterial('rounded'),
};
