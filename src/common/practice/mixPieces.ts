type Piece = { text: string } | { picture: string }

/** Splits the text of an option into texts and pictures. "[img=link]" is a picture. "|" and a size may follow the link. */
export function mixPieces(content = ''): Piece[] {
  return content.split(/\[img=([^\]|]*)[^\]]*\]?/).flatMap((part, i): Piece[] => {
    if (i % 2) return part ? [{ picture: part }] : []
    const text = part.replace(/]/g, '')
    return text ? [{ text }] : []
  })
}
