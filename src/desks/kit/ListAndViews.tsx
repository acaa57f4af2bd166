import { type ReactNode, useEffect, useRef } from 'react'
import { Platform } from 'react-native'
import { tr } from '#/i18n/tr'
import { runBackGuards } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { KeptNote } from '#/trade/parts/KeptNote'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { useIsWide } from '#/ui/panes/useIsWide'
import { Here } from '#/ui/page/leaving'
import { ReaderField } from '#/ui/reader/ReaderField'
import { Later, useDesk } from './Desk'
import { tellNews } from './news'
import { CloseForm } from './useDeed'
import type { Mode, Modes } from './useModes'

/** How each view is drawn, by its name: it gets what its mode holds. */
export type Views<View extends Mode> = {
  readonly [Name in View['mode']]: {
    /** In English. */
    readonly title: string
    readonly draw: (view: Extract<View, { mode: Name }>) => ReactNode
    /** It closes once it is saved; the page of a record stays, and is read again. */
    readonly isForm?: true
    /** Making one needs the server: it works the amounts out. */
    readonly serverFigures?: true
  }
}

interface ListAndViewsProps<View extends Mode> {
  title: string
  sub?: string
  /** The desk's records in the plural, translated, for what is told of them while the phone is offline. */
  what: string
  modes: Modes<View>
  views: Views<View>
  list: ReactNode
  /** What begins a new record, or leads to another view (`isWay`). */
  action?: { label: string; next: View; isWay?: true }
  /** The list listens to a barcode reader. */
  hasReader?: boolean
  /** Of records that are on the server alone: what is said while it cannot be reached. */
  offline?: string
  /** The list works without a signal, and says itself what does not. */
  listOffline?: boolean
  /** Where the list's arrow leads to, if not out of the desk. */
  onBack?: () => void
}

/** A desk's list, with one record beside it, or on a phone over it. */
export function ListAndViews<View extends Mode>({
  title,
  sub,
  what,
  modes,
  views,
  list,
  action,
  hasReader = false,
  offline,
  listOffline = false,
  onBack,
}: ListAndViewsProps<View>) {
  const { online } = useConnection()
  const { back } = useDesk()
  const isWide = useIsWide()
  const { top } = modes
  const view = top && views[top.mode as View['mode']]
  const closed = useRef(view)
  useEffect(() => {
    // Another phone may have been at work while a record was open. A form has told of its own.
    if (!view && closed.current && !closed.current.isForm) tellNews()
    closed.current = view
  }, [view])
  const kept = (serverFigures = false) =>
    offline === undefined ? (
      <KeptNote what={what} online={online} serverFigures={serverFigures} />
    ) : (
      !online && <Note>{offline}</Note>
    )
  return (
    <>
      {/* Inside the list it would scroll that back to its top with every focus. */}
      {hasReader && Platform.OS !== 'web' && !top && <ReaderField onScreen />}
      <ListAndRecord
        list={
          <DocFrame
            title={title}
            sub={sub}
            onBack={onBack ?? back}
            online={online}
            action={action && { ...action, onPress: () => modes.choose(action.next) }}
            actionOffline={offline === undefined}
          >
            {!listOffline && kept()}
            {list}
          </DocFrame>
        }
        record={
          view && (
            <DocFrame
              key={JSON.stringify(top)}
              title={tr(view.title)}
              sub={sub}
              // A form asks before what was typed is left.
              onBack={() => void runBackGuards()}
              online={online}
            >
              {(!isWide || listOffline || view.serverFigures) && kept(view.serverFigures)}
              <Here value={modes.place}>
                <CloseForm value={view.isForm ? modes.back : null}>
                  {modes.isFirst ? (
                    view.draw(top as never)
                  ) : (
                    <Later>{view.draw(top as never)}</Later>
                  )}
                </CloseForm>
              </Here>
            </DocFrame>
          )
        }
        onClose={modes.back}
      />
    </>
  )
}
