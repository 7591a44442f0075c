/** The text of an option as rich text. "[img=link]" is a picture. "|" and a size may follow the link. */
export const optionHtml = (content: string) =>
  content.replace(/\[img=([^\]|]*)[^\]]*\]?/g, (_, link: string) => link && `<img src="${link}">`)
