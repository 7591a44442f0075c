// Lets the user control all pages with a mouse and a keyboard. The first screen doesn't load this.
import './focus.css'
import { listenToKeys } from './keyboard'
import { followMouse } from './mouse'

listenToKeys()
followMouse()
