// Describes the socks layer of fb-cel-kometa-face, where step 1 lists frames 1 and 2, each with
// its own ax and ay (34, 81 and -43, 64); every later step names the frame one above its own
// number.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-socks"] = {
  "image": "fb-cel-kometa-face-socks.webp",
  "mask": "fb-cel-kometa-face-socks-mask.webp",
  "frames": [
    {"x":0,"y":140,"w":130,"h":51,"ax":55,"ay":61},
    {"x":99,"y":193,"w":47,"h":39,"ax":34,"ay":81},
    {"x":148,"y":193,"w":47,"h":33,"ax":-43,"ay":64},
    {"x":99,"y":81,"w":80,"h":53,"ax":16,"ay":155},
    {"x":97,"y":0,"w":93,"h":57,"ax":-29,"ay":126},
    {"x":132,"y":140,"w":73,"h":51,"ax":-53,"ay":88},
    {"x":0,"y":81,"w":97,"h":57,"ax":-43,"ay":94},
    {"x":0,"y":0,"w":95,"h":79,"ax":-38,"ay":106},
    {"x":0,"y":193,"w":97,"h":49,"ax":-35,"ay":102}
  ],
  "anims": {"socks":[[0],[1,2],[3],[4],[5],[6],[7],[8]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "socks"
};
