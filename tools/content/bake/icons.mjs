// Draws the pictures in content/art/icons anew from the icon sets that content/art/icons.json names.
// Needed only after icons.json has changed; the pictures are committed. In any scratch folder:
//   npm i @napi-rs/canvas @resvg/resvg-js sharp @iconify-json/fluent-emoji @iconify-json/game-icons
//   node <this file> [group/name ...]
// The sets use blur and masks, which the compiler's own SVG reader can't draw; hence this step.
import fs from 'fs';
import path from 'path';
import { createRequire } from 'module';
import { fileURLToPath } from 'url';

const need = createRequire(process.cwd() + '/');
const { createCanvas, loadImage } = need('@napi-rs/canvas');
const { Resvg } = need('@resvg/resvg-js');
const sharp = need('sharp');

const art = path.join(path.dirname(fileURLToPath(import.meta.url)), '../../../content/art/');
const json = file => JSON.parse(fs.readFileSync(file, 'utf8'));
const { about, ...groups } = json(art + 'icons.json');
const { icons: sizes, rims } = json(art + 'atlases.json');
const ink = fs.readFileSync(art + '../ui/styles.xml', 'utf8').match(/name="ink" value="(#\w+)"/)[1];
const sets = {
  fe: { view: 32, icons: need('@iconify-json/fluent-emoji/icons.json').icons },
  gi: { view: 512, icons: need('@iconify-json/game-icons/icons.json').icons },
};

const rimOf = (group, set) => (set == 'fe' ? rims.coloured : rims[group]) ?? 0;

async function bake(group, name, source) {
  const [id, colour = '#FFFFFF'] = source.split(' ');
  const [set, icon] = id.split(':');
  if (set == 'kit' || set == 'drawn') return; // the kit's own
  const body = sets[set].icons[icon]?.body;
  if (!body) throw Error(`${group}/${name}: there is no icon ${id}`);

  const size = sizes[group] * 2, rim = size * rimOf(group, set), margin = Math.ceil(rim) + 2, whole = size + 2 * margin;
  const layer = () => { const canvas = createCanvas(whole, whole); return [canvas, canvas.getContext('2d')]; };
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${sets[set].view} ${sets[set].view}"><g color="${colour.replace('+', '')}">${body}</g></svg>`;

  const [picture, p] = layer();
  p.drawImage(await loadImage(new Resvg(svg).render().asPng()), margin, margin, size, size);
  if (set == 'fe') { // a soft edge under the rim would look dirty
    const pixels = p.getImageData(0, 0, whole, whole);
    for (let i = 3; i < pixels.data.length; i += 4) pixels.data[i] = Math.min(255, Math.max(0, (pixels.data[i] - 110) * 2.2));
    p.putImageData(pixels, 0, 0);
  }
  const [shape, s] = layer();
  s.drawImage(picture, 0, 0);
  s.globalCompositeOperation = 'source-in';
  s.fillStyle = ink;
  s.fillRect(0, 0, whole, whole);

  const [result, r] = layer();
  if (rim) for (let i = 0; i < 96; i++) r.drawImage(shape, Math.cos(i * Math.PI / 48) * rim, Math.sin(i * Math.PI / 48) * rim);
  r.drawImage(picture, 0, 0);
  fs.mkdirSync(`${art}icons/${group}`, { recursive: true });
  await sharp(result.toBuffer('image/png')).png({ palette: true, colours: 256, quality: 95, dither: 0.5, effort: 10 }).toFile(`${art}icons/${group}/${name}.png`);
}

const wanted = process.argv.slice(2);
for (const [group, icons] of Object.entries(groups))
  for (const [name, source] of Object.entries(icons))
    if (!wanted.length || wanted.includes(`${group}/${name}`)) await bake(group, name, source);
