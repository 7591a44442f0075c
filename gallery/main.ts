// Shows shared components in their variants, at /gallery.html of the development server. No build includes it.
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { install } from '@/common/api/install'
import { loadPage } from '@/loadPage'
import { errorPlugin } from '@/platform/errors'
import { installPages, type Route } from '@/platform/pages'
import { routes } from '@/routes'
import '@/platform/desktop'
import '@/style.css'
import Gallery from './Gallery.vue'

const stories = import.meta.glob<{ default: object }>('./stories/*.vue')

const story = (file: string): Route => {
  const name = file.slice('./stories/'.length, -'.vue'.length)
  const style = { custom: false, enablePullDownRefresh: false, isTabBar: false, tabBarIndex: -1 }
  return { path: `gallery/${name}`, titleText: name, ...style, isEntry: false, isQuit: name === 'index' }
}

installPages([...Object.keys(stories).map(story), ...routes], async (route) => {
  const load = stories[`./stories/${route.path.slice('gallery/'.length)}.vue`]
  return load ? (await load()).default : loadPage(route)
})

createApp(Gallery).use(errorPlugin).use(createPinia()).use({ install }).mount('#app')
