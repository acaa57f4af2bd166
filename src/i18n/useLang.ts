import { useSyncExternalStore } from 'react'
import { getLang, type Lang, onLangChange } from './tr'

/** The current language; who asks is drawn again when it changes. */
export const useLang = (): Lang => useSyncExternalStore(onLangChange, getLang, getLang)
