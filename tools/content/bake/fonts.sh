#!/usr/bin/env bash
# Cuts the Chinese font to the characters in common use and those of content/texts.
# Needed only when GameFontTests reports a character that no font has. In any scratch folder:
#   npm i @expo-google-fonts/lilita-one @expo-google-fonts/nunito @expo-google-fonts/noto-sans-sc
#   apt-get install python3-fonttools
#   <this file>
set -euo pipefail
content=$(cd "$(dirname "$0")/../../../content" && pwd)
fonts=node_modules/@expo-google-fonts
cp $fonts/lilita-one/400Regular/LilitaOne_400Regular.ttf "$content/fonts/LilitaOne.ttf"
cp $fonts/nunito/900Black/Nunito_900Black.ttf "$content/fonts/Nunito-Black.ttf"

/usr/bin/python3 - "$content" > characters.txt <<'PYTHON'
import pathlib, sys
# GB 2312: the 6,763 characters in common use, for what players type too; rows 1 to 3 hold punctuation and full-width forms.
wanted = {bytes([row + 0xA0, cell + 0xA0]).decode('gb2312', 'ignore') for row in [1, 2, 3, *range(16, 88)] for cell in range(1, 95)}
wanted |= {chr(c) for c in [*range(0x20, 0x7F), *range(0xA1, 0x180), *range(0x2010, 0x2027), *range(0x3000, 0x3020), 0x20AC, 0x2122, 0x2190, 0x2191, 0x2192, 0x2193]}
for file in pathlib.Path(sys.argv[1]).glob('t*s/**/*.*'):
    wanted |= set(file.read_text('utf-8'))
print(''.join(sorted(c for c in wanted if c.isprintable())))
PYTHON
/usr/bin/python3 -m fontTools.subset $fonts/noto-sans-sc/900Black/NotoSansSC_900Black.ttf --text-file=characters.txt \
    --output-file="$content/fonts/NotoSansSC-Black.ttf" --layout-features='kern,locl' --no-hinting
ls -l "$content/fonts"
