import type { LiveRoomPlugin, PlaybackPlugin } from '../liveRoom'
import { showOverApp } from './showOverApp'
import LiveRoom from './LiveRoom.vue'

/** Shows the screen of the plugin. Resolves at once, like the plugin. */
async function open(title: string, facts: Record<string, string>, watcher?: string) {
  showOverApp(LiveRoom, { title, facts, watcher })
}

const enter = (template: string, room: string, name: string) =>
  open('演示：直播间', { 教室: room, 模板: template }, name)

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
