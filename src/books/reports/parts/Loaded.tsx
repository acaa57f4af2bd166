import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { isModuleOff } from '#/net/refusals'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { SwitchedOff } from '#/ui/compact/SwitchedOff'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { isForbidden, problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import type { LoadState } from '#/ui/page/useLoad'

export interface LoadedProps<T> {
  load: LoadState<T>
  children: (answer: T) => ReactNode
  /** What is said without a connection, where it is no report. */
  offline?: string
  /** What is said to whom the server shows nothing. */
  refused?: string
}

/** The body of a report: its answer, or why there is none yet. */
export function Loaded<T>({ load, children, offline, refused }: LoadedProps<T>) {
  const { online } = useConnection()
  const { data, error, loading, reload } = load
  if (data !== undefined) return children(data)
  // Nothing is asked: the screen says what it waits for.
  if (!loading && !error) return null
  if (!online) {
    return (
      <Note>
        {offline ??
          tr(
            'This report needs the internet. It comes from your books on the server, not from this phone.',
          )}
      </Note>
    )
  }
  if (!error) return <LoadingRows rows={5} />
  if (isModuleOff(error)) return <SwitchedOff />
  return (
    <Card>
      <Body>
        {isForbidden(error)
          ? (refused ??
            tr(
              "Your account can bill but not see the shop's figures. Ask the owner for reports access.",
            ))
          : problemText(error)}
      </Body>
      <View style={styles.again}>
        <Btn small ghost label={tr('Try again')} onPress={() => void reload()} />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({ again: { flexDirection: 'row', marginTop: 10 } })
