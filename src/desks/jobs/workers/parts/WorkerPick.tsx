/*
 * Lets the user search the shop's parties and pick one as the worker. Once a value is set, the
 * search gives way to a line with the name, and a tap on it sets the value back to null, which
 * brings the search up again.
 */
import { useState } from 'react'
import type { Box } from '#/desks/kit/boxOf'
import { Line } from '#/desks/kit/Line'
import { TextBox } from '#/desks/kit/TextBox'
import { tr } from '#/i18n/tr'
import { listContacts } from '#/masters/parties/client'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import type { NEW_WORK, Worker } from '../rules/boxes'

/**
 * Further matches are cut off, so the user has to type more to reach them.
 */
const MOST = 6

/** Finds the worker among all parties of the shop. */
export function WorkerPick({ value, onChange, problem }: Box<(typeof NEW_WORK)['worker']>) {
  if (value) {
    return <Line first title={value.name} right={tr('Change')} onPress={() => onChange(null)} />
  }
  return (
    <>
      <Search onPick={onChange} />
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
    </>
  )
}

function Search({ onPick }: { onPick: (worker: Worker) => void }) {
  const [text, setText] = useState('')
  const asked = usePaused(text.trim())
  // The search uses the paused text and needs two characters.
  const found = useLoad(asked.length < 2 ? null : () => listContacts(asked), [asked])
  // This looks at the text as it stands now, so clearing the box empties the list without waiting
  // for the pause.
  const parties = text.trim().length < 2 ? [] : (found.data?.items ?? [])
  return (
    <>
      <TextBox
        label={tr('Find the worker')}
        value={text}
        onChange={setText}
        field={{ kind: 'words' }}
      />
      {parties.slice(0, MOST).map(({ id, displayName: name }, at) => (
        <Line key={id} first={at === 0} title={name} onPress={() => onPick({ id, name })} />
      ))}
    </>
  )
}
