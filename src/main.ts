/*
 * Starts the app: registers the routes with their page loader and calls the recovery of lost
 * pictures, then mounts the root component with its plugins.
 */
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { install } from './common/api/install'
import { loadPage } from './loadPage'
import { errorPlugin } from './platform/errors'
import { restoreLostPictures } from './platform/lostPictures'
import { installPages } from './platform/pages'
import { routes } from './routes'
import './style.css'

installPages(routes, loadPage)
restoreLostPictures()
createApp(App).use(errorPlugin).use(createPinia()).use({ install }).mount('#app')
