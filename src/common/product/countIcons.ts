/** The asset server's small pictures that stand before a count. */
export const hotIcon = 'static/common/icon_hot.png'
export const learnerIcon = 'static/icon/icon28.png'
