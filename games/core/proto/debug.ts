// The frame-rate overlay: a line in the corner of the stage, loaded only with the `debug` parameter.
const el = G3.util.el('div');
el.setAttribute('data-ui', '');
el.style.cssText =
  'position:absolute;left:6px;bottom:6px;z-index:99;padding:2px 6px;border-radius:6px;pointer-events:none;' +
  'font:11px monospace;color:#9dffb0;background:rgba(0,0,0,.55)';
G3.shell.nodes().stage.append(el);

let since = 0;

G3.debugFrame = (dt) => {
  since += dt;
  if (since <= 0.5) return;
  since = 0;
  const w = G3.loop.window(2000);
  const rates = w
    ? `${Math.round(w.fps)} fps · p5 ${Math.round(w.p5)} · >33мс ${Math.round(w.over33 * 100)}% · max ${Math.round(w.maxMs)}`
    : '…';
  el.textContent = `${rates} · ${G3.quality.level} · ${G3.juice.particleCount()}`;
};

export {};
