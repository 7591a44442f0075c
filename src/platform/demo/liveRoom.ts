import { createApp } from 'vue'
import type { LiveRoomPlugin, PlaybackPlugin } from '../liveRoom'
import LiveRoom from './LiveRoom.vue'

/** Lays the vendor's screen over the whole app. It answers at once, as a phone does. */
function open(title: string, facts: Record<string, string>) {
  const place = document.body.appendChild(document.createElement('div'))
  const room = createApp(LiveRoom, {
    title,
    facts,
    onClosed() {
      room.unmount()
      place.remove()
    },
  })
  room.mount(place)
  return Promise.resolve()
}

const enter = (template: string, room: string, name: string) =>
  open('演示：直播间', { 教室: room, 昵称: name, 模板: template })

const triple = '三分屏'
const professional = '专业'

export const demoLiveRoom: LiveRoomPlugin = {
  startLiveTripleTemplateWithSign: ({ roomId, user }) => enter(triple, roomId, user.name),
  startProfessionalLiveTemplateWithSign: ({ roomId, user }) => enter(professional, roomId, user.name),
  startLiveTripleTemplateWithCode: ({ code, name }) => enter(triple, code, name),
  startProfessionalLiveTemplateWithCode: ({ code, name }) => enter(professional, code, name),
}

export const demoPlayback: PlaybackPlugin = {
  startPlayback: ({ roomId }) => open('演示：直播回放', { 教室: roomId }),
}
