// What a mouse and a keyboard need, for every page at once. The first screen doesn't wait for it.
import './focus.css'
import { listenToKeys } from './keyboard'
import { followMouse } from './mouse'

listenToKeys()
followMouse()
