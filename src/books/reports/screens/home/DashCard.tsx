/*
 * Puts a snapshot of figures into a titled card and chooses what to show: the figures, loading
 * rows, a note about the connection, or a button to try again. The caller draws the figures
 * through `children`, which is called only when there is data. Data that is held comes before
 * loading and errors, so older figures stay in view under their "As of" line.
 */
import type { ReactNode } from 'react'
import { Pressable } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { isForbidden } from '#/ui/page/failures'
import { useTheme } from '#/ui/theme/theme'
import { asOfLabel, asOfNote } from '#/books/reports/parts/asOf'
import type { Snapshot } from '#/books/reports/parts/useSnapshot'
import { CardHead } from './CardHead'

interface DashCardProps<Answer> {
  title: string
  /** Beside the title. */
  right?: string | undefined
  load: Snapshot<Answer>
  online: boolean
  children: (answer: Answer) => ReactNode
}

/** Figures of the books on the home screen. Whoever may not see them gets no card. */
export function DashCard<Answer>({ title, right, load, online, children }: DashCardProps<Answer>) {
  const t = useTheme()
  const { data, asOf, reading, error, refreshing, reload } = load
  // Checked ahead of the data, so a refusal also hides figures that are still held.
  if (isForbidden(error)) return null

  function body() {
    if (data !== undefined) return children(data)
    // Online without data or error counts as loading too, so the offer to retry does not flash up
    // before a read begins.
    if (reading || (online && !error)) return <LoadingRows rows={2} />
    if (!online) {
      return (
        <Body dim>
          {tr('Needs the internet — these figures come from your books on the server.')}
        </Body>
      )
    }
    // Reached only online, after an error and with no data.
    return (
      <Pressable role="button" onPress={reload} hitSlop={12}>
        <Body style={{ color: t.accent }}>{tr('Could not load. Tap to try again.')}</Body>
      </Pressable>
    )
  }

  return (
    <Card>
      <CardHead title={title} right={right ? <Body strong>{right}</Body> : null} />
      {asOf !== null && (
        <Body dim>{trf('As of {0}{1}', asOfLabel(asOf), asOfNote(online, refreshing))}</Body>
      )}
      {body()}
    </Card>
  )
}
