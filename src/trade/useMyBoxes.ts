import { useSyncExternalStore } from 'react'
import { type Access, currentTradeState, onTradeChange } from './currentTrade'

const currentAccess = (): Access => currentTradeState().access

/** The access boxes of the member who is signed in, as the access check reads them. */
export const useMyBoxes = (): Access => useSyncExternalStore(onTradeChange, currentAccess)
