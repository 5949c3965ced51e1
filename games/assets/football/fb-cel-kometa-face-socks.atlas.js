(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-socks"] = {
  "image": "fb-cel-kometa-face-socks.webp",
  "mask": "fb-cel-kometa-face-socks-mask.webp",
  "frames": [
    {"x":0,"y":135,"w":129,"h":51,"ax":55,"ay":61},
    {"x":0,"y":241,"w":47,"h":38,"ax":34,"ay":80},
    {"x":49,"y":241,"w":46,"h":33,"ax":-43,"ay":64},
    {"x":87,"y":78,"w":78,"h":53,"ax":16,"ay":153},
    {"x":86,"y":0,"w":76,"h":57,"ax":-28,"ay":125},
    {"x":0,"y":188,"w":70,"h":51,"ax":-52,"ay":87},
    {"x":0,"y":78,"w":85,"h":55,"ax":-42,"ay":92},
    {"x":0,"y":0,"w":84,"h":76,"ax":-37,"ay":103},
    {"x":72,"y":188,"w":87,"h":48,"ax":-34,"ay":101}
  ],
  "anims": {"socks":[[0],[1,2],[3],[4],[5],[6],[7],[8]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "socks"
};
