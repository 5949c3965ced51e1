// Registers the buns layer of fb-cel-molniya-face; steps 4 and 6 share one size, ax and ay, as do
// steps 5 and 7, but each step still has its own rectangle in the column.
(window.ATLAS = window.ATLAS || {})["fb-cel-molniya-face-buns"] = {
  "image": "fb-cel-molniya-face-buns.webp",
  "mask": "fb-cel-molniya-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":555,"w":141,"h":74,"ax":70,"ay":346},
    {"x":0,"y":0,"w":140,"h":79,"ax":59,"ay":298},
    {"x":0,"y":81,"w":141,"h":78,"ax":66,"ay":325},
    {"x":0,"y":477,"w":138,"h":76,"ax":51,"ay":328},
    {"x":0,"y":161,"w":140,"h":77,"ax":58,"ay":325},
    {"x":0,"y":240,"w":139,"h":77,"ax":55,"ay":326},
    {"x":0,"y":319,"w":140,"h":77,"ax":58,"ay":325},
    {"x":0,"y":398,"w":139,"h":77,"ax":55,"ay":326}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-molniya-face",
  "layer": "buns"
};
