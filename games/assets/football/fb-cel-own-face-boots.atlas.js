// Stores the boots layer of fb-cel-own-face, one frame per step with sizes from 59x84 to 173x46; w
// and h have to be read per frame, since no common cell size fits this sheet.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-boots"] = {
  "image": "fb-cel-own-face-boots.webp",
  "mask": "fb-cel-own-face-boots-mask.webp",
  "frames": [
    {"x":0,"y":151,"w":117,"h":49,"ax":65,"ay":31},
    {"x":0,"y":0,"w":59,"h":84,"ax":52,"ay":111},
    {"x":0,"y":86,"w":100,"h":63,"ax":86,"ay":126},
    {"x":102,"y":86,"w":77,"h":63,"ax":-17,"ay":128},
    {"x":61,"y":0,"w":90,"h":65,"ax":24,"ay":102},
    {"x":0,"y":297,"w":144,"h":38,"ax":72,"ay":23},
    {"x":0,"y":202,"w":173,"h":46,"ax":93,"ay":31},
    {"x":0,"y":250,"w":173,"h":45,"ax":93,"ay":30}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "boots"
};
