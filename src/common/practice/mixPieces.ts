type Piece = { text: string } | { picture: string }

/** An option's text in its pieces. "[img=link]" is a picture, whose link may be followed by "|" and its size. */
export function mixPieces(content = ''): Piece[] {
  return content.split(/\[img=([^\]|]*)[^\]]*\]?/).flatMap((part, i): Piece[] => {
    if (i % 2) return part ? [{ picture: part }] : []
    const text = part.replace(/]/g, '')
    return text ? [{ text }] : []
  })
}
