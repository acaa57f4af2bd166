// React Native finds all of this in place when it starts; the engine comes first.
import './hermes'
import { call } from './reactNative'
import { screen } from './screen'
import './files'
import './sqlite'
import './network'
import './device'

export const android = { call, screen }
export type Android = typeof android
