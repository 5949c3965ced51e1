(window.ATLAS = window.ATLAS || {})["sh-look-body"] = {
  "image": "sh-look-body.webp",
  "frames": [
    {"x":0,"y":0,"w":242,"h":411,"ax":120,"ay":406},
    {"x":582,"y":0,"w":303,"h":407,"ax":134,"ay":403},
    {"x":244,"y":0,"w":336,"h":409,"ax":167,"ay":404}
  ],
  "anims": {"pose1":[0],"pose2":[1],"pose3":[2]},
  "fps": {},
  "ppm": 200,
  "note": "Three still poses, anchored on the floor under the feet."
};
