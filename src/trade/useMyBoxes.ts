import { useSyncExternalStore } from 'react'
import { currentTradeState, onTradeChange, type TradeFacts } from './currentTrade'

const currentAccess = (): Pick<TradeFacts, 'myBoxes'> => currentTradeState().access

/** The access boxes of the member who is signed in, as the access check reads them. */
export const useMyBoxes = (): Pick<TradeFacts, 'myBoxes'> =>
  useSyncExternalStore(onTradeChange, currentAccess)
