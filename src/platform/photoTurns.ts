/** In a photo's file, Exif's "Orientation" is the number after one of these texts. There are two, because byte orders differ. */
const notes = ['\x01\x12\0\x03\0\0\0\x01\0', '\x12\x01\x03\0\x01\0\0\0']

const turns: Record<number, number> = { 6: 1, 3: 2, 8: 3 }

/**
 * How many quarters to the right a canvas must turn a photo. Since Chrome 81 and iOS 13.4, the browser turns photos itself,
 * and knows this CSS property.
 */
export async function missingTurns(photo: Blob) {
  if (CSS.supports('image-orientation', 'from-image')) return 0
  const start = await new Response(photo.slice(0, 2 ** 16)).text()
  const note = notes.find((note) => start.includes(note))
  return (note && turns[start.charCodeAt(start.indexOf(note) + note.length)]) || 0
}
