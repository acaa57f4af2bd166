import { useEffect, useState } from 'react'
import { keptBoard, type KeptBoard, refreshBoard } from './rateBoard'

/** The kept board at once and the server's when it comes; undefined until the phone has looked. */
export function useRateBoard(online: boolean, on = true): KeptBoard | null | undefined {
  const [board, setBoard] = useState<KeptBoard | null>()
  useEffect(() => {
    if (!on) return undefined
    let isShown = true
    const read = async () => {
      const kept = await keptBoard()
      if (isShown) setBoard((shown) => shown ?? kept)
      const fresh = online ? await refreshBoard() : null
      if (isShown && fresh) setBoard(fresh)
    }
    void read()
    return () => {
      isShown = false
    }
  }, [online, on])
  return on ? board : null
}
