/*
 * Shows one card for each post with its man-days: a box while the month has no invoice, plain text
 * once it has one. Boxes are named by place, so posts and man-days have to stand in the same
 * order. One PUT saves them all, and the children below learn whether a box differs from the
 * loaded answer.
 */
import type { ReactNode } from 'react'
import { formatPaise } from '#/billing/units'
import { FormFoot } from '#/desks/kit/FormFoot'
import { atMost, whole } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { saveManpowerMonth } from '../client'
import { type ManpowerMonth, type ManpowerPost, MOST_HEADS } from '../rules/contract'

interface AttendanceProps {
  month: string
  answer: ManpowerMonth
  /** What comes below, which has to know whether something typed is not saved yet. */
  children: (isTyped: boolean) => ReactNode
}

/**
 * The first post is "post0". Fields, start values, saving and comparing all go by this name, so
 * they must use the same index.
 */
const boxOf = (at: number): string => `post${at}`

/** How many days each post was manned. */
export function Attendance({ month, answer, children }: AttendanceProps) {
  const { contract, mandays, invoiceId } = answer
  const { id, posts } = contract
  const form = useDeskForm({
    sends: `PUT /manpower/contracts/${id}/month`,
    record: month,
    fields: Object.fromEntries(
      posts.map(({ post }, at) => [
        boxOf(at),
        atMost(MOST_HEADS, whole(trf('Man-days for {0}', post))),
      ]),
    ),
    start: Object.fromEntries(mandays.map((days, at) => [boxOf(at), days])),
    doing: tr('save attendance'),
    // An empty box goes as 0 days. The post ids travel in the same order as the figures, which
    // ties each figure to its post even if the contract was changed meanwhile.
    send: (days, keyed) =>
      saveManpowerMonth(
        id,
        {
          month,
          mandays: posts.map((_, at) => days[boxOf(at)] ?? 0),
          posts: posts.map((post) => post.id ?? ''),
        },
        keyed,
      ),
    onSaved: () => undefined,
  })
  // Empty counts as 0, so clearing a box that held 0 is no change, while 25 typed over a loaded 26
  // is one.
  const isTyped = posts.some((_, at) => (form.values[boxOf(at)] ?? 0) !== (mandays[at] ?? 0))
  return (
    <>
      {posts.map((post, at) => (
        <Card key={post.id ?? at} gap={6}>
          <PostLine post={post} />
          {invoiceId ? (
            <KV label={tr('Man-days')} value={String(mandays[at] ?? 0)} />
          ) : (
            <TextBox {...form.of(boxOf(at))} />
          )}
        </Card>
      ))}
      {!invoiceId && <FormFoot form={form} kind="ghost" label={tr('Save attendance')} />}
      {children(isTyped)}
    </>
  )
}

const PostLine = ({ post: { post, shift, heads, rateMonthPaise } }: { post: ManpowerPost }) => (
  <KV
    label={dotted([post, shift])}
    value={dotted([trf('{0} heads', heads), formatPaise(rateMonthPaise)])}
  />
)
