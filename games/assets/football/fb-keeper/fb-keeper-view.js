window.FB_KEEPER_VIEW = Object.assign(window.FB_KEEPER_VIEW || {}, {
  "ref": {"W":720,"H":1560,"cx":360,"gw":648,"gh":446.9,"gy1":1021.8,"gy0":574.9,"yH":673.81,"ppx":88.525,"ppy":183.154,"CAMD":5,"CAMY":1.9},
  "layers": {"frame-club":{"image":"kv-frame-club.webp","x":-56,"y":479.9,"w":832,"h":644},"frame-gold":{"image":"kv-frame-gold.webp","x":-56,"y":479.9,"w":832,"h":644},"frame-snow":{"image":"kv-frame-snow.webp","x":-56,"y":479.9,"w":832,"h":644},"pitch-club":{"image":"kv-pitch-club.webp","x":-56,"y":670.9,"w":832,"h":945},"pitch-gold":{"image":"kv-pitch-gold.webp","x":-56,"y":670.9,"w":832,"h":945},"pitch-rain":{"image":"kv-pitch-rain.webp","x":-56,"y":670.9,"w":832,"h":945},"pitch-snow":{"image":"kv-pitch-snow.webp","x":-56,"y":670.9,"w":832,"h":945}}
});
