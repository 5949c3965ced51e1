(window.ATLAS = window.ATLAS || {})["trp-props"] = {
  "image": "trp-props.webp",
  "frames": [
    {"x":314,"y":650,"w":122,"h":51,"ax":61,"ay":34.4},
    {"x":0,"y":755,"w":122,"h":51,"ax":61,"ay":34.4},
    {"x":124,"y":755,"w":122,"h":51,"ax":61,"ay":34.4},
    {"x":248,"y":755,"w":122,"h":51,"ax":61,"ay":34.4},
    {"x":0,"y":0,"w":215,"h":333,"ax":107.5,"ay":105.1},
    {"x":217,"y":0,"w":215,"h":333,"ax":107.5,"ay":105.1},
    {"x":0,"y":335,"w":312,"h":103,"ax":0,"ay":8},
    {"x":0,"y":440,"w":312,"h":103,"ax":0,"ay":8},
    {"x":0,"y":545,"w":312,"h":103,"ax":0,"ay":8},
    {"x":0,"y":650,"w":312,"h":103,"ax":0,"ay":8}
  ],
  "anims": {"bar-club":[0],"bar-a2":[1],"bar-a3":[2],"bar-gold":[3],"plat-club":[4],"plat-gold":[5],"net-club":[6],"net-a2":[7],"net-a3":[8],"net-gold":[9]},
  "fps": {"bar-club":1,"bar-a2":1,"bar-a3":1,"bar-gold":1,"plat-club":1,"plat-gold":1,"net-club":1,"net-a2":1,"net-a3":1,"net-gold":1},
  "ppm": 300,
  "note": "Bars (middle), platforms (middle of the deck), nets (left end of the top rope), by arena."
};
