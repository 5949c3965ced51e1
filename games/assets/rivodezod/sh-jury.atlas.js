(window.ATLAS = window.ATLAS || {})["sh-jury"] = {
  "image": "sh-jury.webp",
  "frames": [
    {"x":501,"y":0,"w":154,"h":194,"ax":77,"ay":193},
    {"x":657,"y":0,"w":155,"h":194,"ax":78,"ay":193,"card":{"x":2.9,"y":94.3,"w":46.2,"h":33.4}},
    {"x":0,"y":0,"w":165,"h":201,"ax":88,"ay":200,"card":{"x":2.9,"y":3.3,"w":46.2,"h":33.4}},
    {"x":814,"y":0,"w":176,"h":194,"ax":88,"ay":193},
    {"x":992,"y":0,"w":160,"h":194,"ax":79,"ay":193},
    {"x":1154,"y":0,"w":154,"h":194,"ax":77,"ay":193},
    {"x":0,"y":203,"w":155,"h":194,"ax":78,"ay":193,"card":{"x":2.9,"y":94.3,"w":46.2,"h":33.4}},
    {"x":167,"y":0,"w":165,"h":201,"ax":88,"ay":200,"card":{"x":2.9,"y":3.3,"w":46.2,"h":33.4}},
    {"x":157,"y":203,"w":176,"h":194,"ax":88,"ay":193},
    {"x":335,"y":203,"w":160,"h":194,"ax":79,"ay":193},
    {"x":497,"y":203,"w":154,"h":194,"ax":77,"ay":193},
    {"x":653,"y":203,"w":155,"h":194,"ax":78,"ay":193,"card":{"x":2.9,"y":94.3,"w":46.2,"h":33.4}},
    {"x":334,"y":0,"w":165,"h":201,"ax":88,"ay":200,"card":{"x":2.9,"y":3.3,"w":46.2,"h":33.4}},
    {"x":810,"y":203,"w":176,"h":194,"ax":88,"ay":193},
    {"x":988,"y":203,"w":160,"h":194,"ax":79,"ay":193},
    {"x":1150,"y":203,"w":196,"h":96,"ax":98,"ay":11}
  ],
  "anims": {"theme_idle":[0],"theme_sign":[1,2],"theme_cheer":[3,4],"detail_idle":[5],"detail_sign":[6,7],"detail_cheer":[8,9],"stage_idle":[10],"stage_sign":[11,12],"stage_cheer":[13,14],"desk":[15]},
  "fps": {"theme_idle":8,"theme_sign":8,"theme_cheer":8,"detail_idle":8,"detail_sign":8,"detail_cheer":8,"stage_idle":8,"stage_sign":8,"stage_cheer":8,"desk":8},
  "ppm": 140,
  "judges": {"theme":{"fur":"#FFC24D","detail":"hat","label":"Тема"},"detail":{"fur":"#3EE6FF","detail":"glasses","label":"Детали"},"stage":{"fur":"#FF4FB0","detail":"headphones","label":"Подача"}},
  "note": "Anchored on the edge of the desk; `card` is the face of the plate."
};
