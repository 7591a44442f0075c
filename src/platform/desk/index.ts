// What a mouse and a keyboard need, for every page at once. The first screen does without it.
import './focus.css'
import { listenToKeys } from './keyboard'
import { followMouse } from './mouse'

listenToKeys()
followMouse()
