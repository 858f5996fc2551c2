/** A printed page as PDF. The viewer's own Chinese font draws it, so that the file stays tiny. */
export function pdf(title: string, lines: string[]): Buffer {
  // The font's encoding reads two bytes a character, high byte first, hence the swap: "A" becomes
  // <0041>.
  const hex = (text: string) => `<${Buffer.from(text, 'utf16le').swap16().toString('hex')}>`
  // 297 is half the page width and 10 half a full-width character, so a title of four starts at
  // 257.
  const page = [
    `BT /F 20 Tf ${297 - title.length * 10} 770 Td ${hex(title)} Tj ET`,
    '0.8 w 60 750 m 535 750 l S',
    ...lines.map((line, index) => `BT /F 11 Tf 60 ${720 - index * 24} Td ${hex(line)} Tj ET`),
  ].join('\n')
  // Position gives the object number: "5 0 R" means the fifth entry, so the order must stay.
  // `page` is pure ASCII thanks to `hex`, which makes its length a byte count.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F 5 0 R>>>>/Contents 4 0 R>>',
    `<</Length ${page.length}>>stream\n${page}\nendstream`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[6 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 4>>/FontDescriptor 7 0 R/DW 1000/W[1 95 500]>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
  ]
  let text = '%PDF-1.4\n'
  // Notes where each object starts before appending it; the first is at 9, right after the header.
  const places = objects.map((object, index) => {
    const place = text.length
    text += `${index + 1} 0 obj${object}endobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const size = objects.length + 1
  const end = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}trailer<</Size ${size}/Root 1 0 R>>\nstartxref\n${text.length}\n%%EOF`
  // One byte a character keeps the noted offsets true.
  return Buffer.from(text + end, 'latin1')
}
