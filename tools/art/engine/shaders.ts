// The two passes on the graphics side, as shader texts.

/** Frames drawn in one go. */
export const CELLS = 16;
/** The camera sees this many units deep. */
export const DEPTH = 8;

const PRECISION = 'precision highp float; precision highp int;';

/** Pass 1, corners: put every point into its own cell of the big picture. */
export const WHERE_VERTEX = `${PRECISION}
  in vec4 col; // colour, part number
  in vec4 inf; // kind (+16 item, +32 stripes, +64 checks), cell, dark, gloss
  out vec3 N; out vec4 C; flat out float I; flat out vec4 R, L; out vec2 U; out vec3 Z;
  uniform mat4 view[${CELLS}]; uniform vec4 put[${CELLS}], rect[${CELLS}], look[${CELLS}]; uniform vec2 size;
  void main() {
    int k = int(inf.y + .5);
    vec4 p = view[k] * vec4(position, 1.);
    N = mat3(view[k]) * normal; C = col; I = inf.x; U = uv; R = rect[k]; L = look[k];
    Z = vec3(-p.z, inf.zw / 255.);
    gl_Position = vec4((p.xy * put[k].z + put[k].xy) / size * 2. - 1., -p.z / ${DEPTH}. * 2. - 1., 1.);
  }`;

/** Pass 1, surfaces: colour and light; part number, depth, kind. */
export const WHERE_FRAGMENT = `${PRECISION}
  in vec3 N; in vec4 C; flat in float I; flat in vec4 R, L; in vec2 U; in vec3 Z;
  uniform sampler2D faces;
  layout(location=0) out vec4 colour; layout(location=1) out vec4 place;
  float random(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }
  void main() {
    // Stay in your own cell.
    if (gl_FragCoord.x < R.x || gl_FragCoord.y < R.y || gl_FragCoord.x >= R.z || gl_FragCoord.y >= R.w) discard;
    vec3 n = normalize(N); if (n.z < 0.) n = -n;
    int w = int(I + .5), kind = w & 15;
    vec3 c = C.rgb;
    float d = dot(n, normalize(vec3(-.42, .62, .66))) - Z.y * 1.6;
    float edge = kind == 4 ? -.12 : .12;
    float lit = d > edge ? .5 : 0.;
    // Skin: a warm seam between light and shade. Hair: a band of shine across the strands.
    if ((kind == 1 || kind == 4) && d > edge && d < edge + .06) lit = .25;
    if (kind == 3 && lit > 0. && Z.z > .5 && d > .45) lit = 1.;
    if (kind == 5 && lit > 0. && dot(n, normalize(vec3(-.4, .75, .52))) > .93) lit = 1.;
    if (kind == 4) {
      vec2 t = vec2((U.x + L.z) / 200., U.y / 140.) + .5;
      vec4 f = texture(faces, (L.xy + clamp(t, .01, .99)) / 4.);
      c = mix(c, f.rgb / max(f.a, .01), f.a);
    }
    if (kind == 6) {
      vec2 g = U * vec2(38., 34.); g.x += mod(floor(g.y), 2.) * .5;
      float r = random(floor(g)); vec2 q = fract(g) - .5;
      c *= length(q) > .47 ? .72 : .82 + .3 * r;
      if (r > .86 && length(q) < .4) c = mix(c, vec3(1.), .75);
    }
    colour = vec4(min(c, vec3(1.)), lit);
    float z = clamp(Z.x / ${DEPTH}., 0., .9999) * 255.;
    place = vec4(C.a, floor(z) / 255., fract(z), float(w) / 255.);
  }`;

export const INK_VERTEX = `in vec4 rect; in float alone; flat out vec4 R; flat out float A1;
  void main() { R = rect; A1 = alone; gl_Position = vec4(position.xy, 0., 1.); }`;

/** Pass 2: ink, cast shadows and smoothing at the final size. Gives colour, dye mask and both pattern masks at once. */
export const INK_FRAGMENT = `${PRECISION} precision highp sampler2D;
  uniform sampler2D A, B; // pass 1: colour and light; place
  uniform float line;     // the outline in big pixels
  flat in vec4 R;
  flat in float A1;       // 1: keep only the worn item, a layer to lay over the figure
  layout(location=0) out vec4 colour; layout(location=1) out vec4 mask;
  layout(location=2) out vec4 stripes; layout(location=3) out vec4 checks;
  ivec2 lo, hi;
  vec4 at(ivec2 p) { return texelFetch(B, clamp(p, lo, hi), 0); }
  float depth(vec4 b) { return b.x == 0. ? 99. : (b.y * 255. + b.z) / 255. * ${DEPTH}.; }
  float slope(float z, ivec2 p) { vec4 b = at(p); return b.x == 0. ? 0. : depth(b) - z; }
  int sort(vec4 b) { return int(b.w * 255. + .5); }
  const vec2 ring[12] = vec2[12](vec2(1,0), vec2(.866,.5), vec2(.5,.866), vec2(0,1), vec2(-.5,.866), vec2(-.866,.5),
    vec2(-1,0), vec2(-.866,-.5), vec2(-.5,-.866), vec2(0,-1), vec2(.5,-.866), vec2(.866,-.5));
  vec3 shade(vec3 c, int kind, float lit) {
    if (lit > .9) return kind == 5 ? mix(c, vec3(1.), .3) : min(vec3(1.), c * 1.12 + .04);
    if (lit > .4) return c;
    if (kind == 1 || kind == 4) return lit > .1 ? c * vec3(1., .84, .78) : c * vec3(.89, .72, .72);
    if (kind == 2 || kind == 7) return c * vec3(.79, .81, .90);
    return c * vec3(.68, .66, .80);
  }
  void main() {
    ivec2 o = ivec2(gl_FragCoord.xy) * SS; lo = ivec2(R.xy); hi = ivec2(R.zw) - 1;
    colour = mask = stripes = checks = vec4(0.);
    bool alone = A1 > .5;
    // Most pixels are empty or plain: look around once and leave early.
    vec4 m = at(o + SS / 2); float zm = depth(m); bool plain = true, rim = m.x == 0.;
    for (int i = 0; i < 12; i++) {
      vec4 t = at(o + SS / 2 + ivec2(ring[i] * (line * 1.3 + 1.)));
      if (t.x != m.x || abs(depth(t) - zm) > .03) plain = false;
      if (t.x == 0.) rim = true;
    }
    if (plain && (m.x == 0. || (alone && (sort(m) & 16) == 0))) return;
    float k = 1. / float(SS * SS), dye = 0., striped = 0., checked = 0.;
    for (int y = 0; y < SS; y++) for (int x = 0; x < SS; x++) {
      ivec2 p = o + ivec2(x, y), fp = p;
      vec4 b = at(p), f = b; float z = depth(b), ink = 0.;
      // Ink lies on what is BEHIND; the deeper the gap, the wider the line; heavier below right, away from the light.
      if (!plain) {
        if (rim) for (int i = 0; i < 12 && ink == 0.; i++) {
          vec2 d = ring[i]; ivec2 q = p + ivec2(round(d * line * (1. + .28 * dot(d, vec2(-.55, .83)))));
          vec4 t = at(q); if (z - depth(t) > .5) { ink = 1.; f = t; fp = q; }
        }
        // Then limbs over the body (even i) and seams (odd i).
        if (b.x > 0.) for (int i = 0; i < 12 && ink == 0.; i++) {
          bool limb = (i & 1) == 0;
          ivec2 q = p + ivec2(round(ring[i] * line * (limb ? .66 : .42)));
          vec4 t = at(q); float gap = z - depth(t);
          if (gap > .03 && gap < 2. * slope(z, p + p - q)) continue; // a surface seen edge-on is no gap
          if (gap > (limb ? .1 : .035) || (!limb && t.x > b.x && gap > -.035)) { ink = 1.; f = t; fp = q; }
        }
      }
      if (b.x == 0. && ink == 0.) continue;
      int w = sort(b), owner = sort(f), kind = w & 15;
      if (alone && (ink > 0. ? (owner & 16) == 0 : (w & 16) == 0)) continue;
      vec4 a = texelFetch(A, p, 0); vec3 c;
      if (ink > 0.) {
        vec3 tone = texelFetch(A, clamp(fp, lo, hi), 0).rgb * vec3(.42, .34, .42);
        c = mix(vec3(.16, .11, .20), tone, b.x == 0. ? .25 : (owner & 15) == 2 ? .12 : .6);
      } else {
        // Cast shadow: is something a little nearer on the way to the light?
        float g = z - depth(at(p + ivec2(vec2(-.9, 1.7) * line))), l = a.a;
        if (l > .1 && g > .03 && g < .4) l = 0.;
        c = shade(a.rgb, kind, l);
      }
      colour += vec4(c, 1.) * k;
      if ((kind == 2 || kind == 6) && ink == 0.) {
        float share = dot(c, vec3(1.)) * k; dye += share;
        if ((w & 32) != 0) striped += share;
        if ((w & 64) != 0) checked += share;
      }
    }
    // The masks say how much of this pixel's LIGHT comes from the cloth, not of its area: no pale seams after dyeing.
    float light = max(dot(colour.rgb, vec3(1.)), 1e-4);
    if (dye > 0.) mask = vec4(min(1., dye / light));
    stripes = vec4(min(1., striped / light)); checks = vec4(min(1., checked / light));
  }`;
