/** Icons that come before a count, as paths on the asset server. */
export const hotIcon = 'static/common/icon_hot.png'
export const learnerIcon = 'static/icon/icon28.png'
