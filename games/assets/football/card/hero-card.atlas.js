(window.ATLAS = window.ATLAS || {})["hero-card"] = {
  "image": "hero-card.webp",
  "mask": "hero-card-mask.webp",
  "frames": [{"x":0,"y":0,"w":288,"h":515,"ax":141.5,"ay":506.1}],
  "anims": {"card":[0]},
  "fps": {"card":1},
  "kit": "#e8463a",
  "ball": [67.7,487.6,26.1]
};
