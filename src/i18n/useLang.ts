import { useSyncExternalStore } from 'react'
import { getLang, type Lang, onLangChange } from './tr'

/** Draws the caller again in the language that is chosen. */
export const useLang = (): Lang => useSyncExternalStore(onLangChange, getLang)
