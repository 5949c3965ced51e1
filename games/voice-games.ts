// The narrator's recorded lines of the games: id → recording, relative to the games folder.
// A line that isn't listed is silence, never an error. The child's app speaks some of them too.
const IDS = `
  001 002 003 004 005 006 007 008 009 010 011 012 013 014 015 016 017 019 020 026 029 030 031 036 037 038
  043 044 045 046 047 048 049 050 051 052 053 054 055 059 068 069 071 074 075 076 078 079 080 083 084 085
  088 091 092 093 094 095 096 102 103 104 105 106 107 108 109 110 111 112 113 114 115 116 117 118 119 120
  121 122 123 125 126 127 128 129 130 131 132 133 134 135 136 137 138 139 140 141 142 143 144 145 146 148
  149 150 151 152 153`;

export const VOICE_GAMES: { lines: Record<string, string> } = {
  lines: Object.fromEntries(
    IDS.trim()
      .split(/\s+/)
      .map((id) => [id, `../audio/tembrik/games/${id}.mp3`]),
  ),
};
