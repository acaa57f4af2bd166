import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useWrite } from './useWrite'

/** The save button of a card: "Saved" until something is typed again, which is asked about first. */
export function useCardSave(form: string, onLeave: () => void) {
  const [since, setSince] = useState<'opened' | 'typed' | 'saved'>('opened')
  const { busy, write } = useWrite(form)
  useAskedBack(since === 'typed', onLeave)
  return {
    saving: busy,
    /** What the button says in place of its own words. */
    state: busy ? tr('Saving…') : since === 'saved' ? tr('Saved') : null,
    typed: () => setSince('typed'),
    save: (work: () => Promise<void>) =>
      write(async () => {
        await work()
        setSince('saved')
      }),
  }
}
