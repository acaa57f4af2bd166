import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useFirst } from '#/books/reports/parts/useFirst'
import { useConnection } from '#/store/useConnection'
import { ErrorState } from '#/ui/compact/ErrorState'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import type { LoadState } from '#/ui/page/useLoad'
import { type OneOpen, useOneOpen } from './useOneOpen'

/** What the form of a register tells it. */
export interface FormEvents {
  onTyped: () => void
  /** It is saved: the form closes, and the list is read again. */
  onDone: () => void
  /** Another device has changed the entry: the list shows how, and the form stays. */
  onStale: () => void
}

interface RegisterProps<Item, Answer> {
  load: LoadState<Answer>
  /** Says that it needs the internet. */
  offline: string
  /** Above the list: what the law says, and what can be chosen. */
  top?: ReactNode
  addLabel: string
  renderForm: (events: FormEvents) => ReactNode
  empty: { title: string; body: string }
  renderSummary: (answer: Answer) => ReactNode
  /** One entry; `form` is null while its form is closed. */
  renderEntry: (item: Item, open: { toggle: () => void; form: FormEvents | null }) => ReactNode
}

/** A list that the server keeps, with a form for a new entry and one under each of the others. */
export function Register<Item extends { id: string }, Answer extends { items: readonly Item[] }>({
  load,
  offline,
  top,
  addLabel,
  renderForm,
  empty,
  renderSummary,
  renderEntry,
}: RegisterProps<Item, Answer>) {
  const { online } = useConnection()
  const adding = useOneOpen()
  const editing = useOneOpen()
  const { data, error, loading, reload } = load
  const { first, more } = useFirst<Item>(data?.items ?? [])
  const isAdding = adding.openId !== null
  // A connection that drops takes nothing off the screen that is there, least of all a form.
  if (!online && !data && !isAdding) return <Note>{offline}</Note>

  const events = (form: OneOpen): FormEvents => ({
    onTyped: form.onTyped,
    onDone: () => {
      form.close()
      void reload()
    },
    onStale: () => void reload(),
  })
  return (
    <>
      {!online && <Note>{offline}</Note>}
      {top}
      <BtnRow>
        <Btn
          flex={1}
          kind={isAdding ? 'ghost' : 'primary'}
          label={isAdding ? tr('Close') : addLabel}
          onPress={() => adding.toggle('new')}
        />
      </BtnRow>
      <View style={styles.space} />
      {isAdding && <Card label={addLabel}>{renderForm(events(adding))}</Card>}
      {data && error !== undefined && online && <ErrorState onRetry={() => void reload()} />}
      <ScreenState
        loading={loading && !data}
        error={data ? undefined : error}
        isEmpty={data?.items.length === 0}
        empty={empty}
        onRetry={() => void reload()}
        skeletonRows={4}
      >
        {data && renderSummary(data)}
        {first.map((item) =>
          renderEntry(item, {
            toggle: () => editing.toggle(item.id),
            form: editing.openId === item.id ? events(editing) : null,
          }),
        )}
        {more}
      </ScreenState>
    </>
  )
}

const styles = StyleSheet.create({ space: { height: 12 } })
