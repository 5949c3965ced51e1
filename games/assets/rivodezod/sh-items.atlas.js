(window.ATLAS = window.ATLAS || {})["sh-items"] = {
  "image": "sh-items.webp",
  "frames": [
    {"x":48,"y":0,"w":60,"h":152,"ax":30,"ay":82,"ppm":560},
    {"x":110,"y":0,"w":60,"h":152,"ax":30,"ay":82,"ppm":560},
    {"x":0,"y":166,"w":60,"h":152,"ax":30,"ay":82,"ppm":560},
    {"x":62,"y":166,"w":60,"h":152,"ax":30,"ay":82,"ppm":560},
    {"x":0,"y":0,"w":46,"h":164,"ax":23,"ay":157,"ppm":100},
    {"x":63,"y":320,"w":61,"h":92,"ax":30.5,"ay":46,"ppm":620},
    {"x":0,"y":320,"w":61,"h":93,"ax":30.5,"ay":46.5,"ppm":620},
    {"x":124,"y":166,"w":61,"h":98,"ax":30.5,"ay":49,"ppm":620},
    {"x":0,"y":415,"w":64,"h":33,"ax":32,"ay":16.5,"ppm":520},
    {"x":66,"y":415,"w":32,"h":32,"ax":16,"ay":16},
    {"x":100,"y":415,"w":72,"h":28,"ax":58,"ay":14},
    {"x":126,"y":320,"w":64,"h":64,"ax":32,"ay":32}
  ],
  "anims": {"mic":[0],"mic_gold":[1],"mic_neon":[2],"mic_shine":[3],"mic_stand":[4],"pend_star":[5],"pend_note":[6],"pend_bolt":[7],"bracelet":[8],"spark":[9],"comet":[10],"shine":[11]},
  "fps": {},
  "note": "Small worn things, placed at pts; each frame has its own ppm. The last three are particles."
};
