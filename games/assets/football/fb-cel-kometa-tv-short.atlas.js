// Adds the short layer of fb-cel-kometa-tv as a column of eight frames; frames 6 and 7 agree in
// size, ax and ay, and differ only in y, 53 against 106, so they address separate pixels.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-tv-short"] = {
  "image": "fb-cel-kometa-tv-short.webp",
  "mask": "fb-cel-kometa-tv-short-mask.webp",
  "frames": [
    {"x":0,"y":352,"w":50,"h":34,"ax":8,"ay":127},
    {"x":0,"y":159,"w":51,"h":48,"ax":-17,"ay":130},
    {"x":0,"y":209,"w":51,"h":48,"ax":-38,"ay":117},
    {"x":0,"y":307,"w":52,"h":43,"ax":-50,"ay":82},
    {"x":0,"y":259,"w":51,"h":46,"ax":-52,"ay":78},
    {"x":0,"y":0,"w":51,"h":51,"ax":-45,"ay":92},
    {"x":0,"y":53,"w":51,"h":51,"ax":-43,"ay":92},
    {"x":0,"y":106,"w":51,"h":51,"ax":-43,"ay":92}
  ],
  "anims": {"short":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-kometa-tv",
  "layer": "short"
};
