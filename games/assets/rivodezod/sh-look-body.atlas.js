(window.ATLAS = window.ATLAS || {})["sh-look-body"] = {
  "image": "sh-look-body.webp",
  "frames": [
    {"x":0,"y":0,"w":242,"h":447,"ax":123,"ay":437},
    {"x":244,"y":0,"w":282,"h":446,"ax":149,"ay":438},
    {"x":528,"y":0,"w":276,"h":444,"ax":137,"ay":435}
  ],
  "anims": {"pose1":[0],"pose2":[1],"pose3":[2]},
  "fps": {},
  "ppm": 205,
  "note": "Three still poses, anchored on the floor under the feet."
};
