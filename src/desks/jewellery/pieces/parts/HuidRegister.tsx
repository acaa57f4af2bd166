/*
 * Lists the HUIDs that match a search, and above the list lets one HUID be checked on its own. The
 * search text passes through a pause and a trim, then serves as both the argument of the read and
 * the question of the Register. The check keeps its own state and runs on a press, so neither half
 * changes the other. Both put a status into words through the same function.
 */
import { useState } from 'react'
import { Entry } from '#/desks/kit/Entry'
import { Err } from '#/desks/kit/Err'
import { Register } from '#/desks/kit/Register'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { problemText } from '#/ui/page/failures'
import { usePaused } from '#/ui/page/usePaused'
import { useTheme } from '#/ui/theme/theme'
import { type HuidCheck, huidCheck, huidRegister, type HuidRegisterRow } from '../client'

/**
 * Milliseconds given to usePaused for the search text.
 */
const PAUSE_MS = 250

/**
 * The words are looked up at each call, not once when the module loads.
 */
const statusText = (status: HuidRegisterRow['status']): string =>
  ({
    IN_STOCK: tr('In stock'),
    SOLD: tr('Sold'),
    ON_APPROVAL: tr('On approval'),
    AT_CENTRE: tr('At the centre'),
  })[status]

export function HuidRegister() {
  const [search, setSearch] = useState('')
  // Trimming comes after the pause, so a space typed at the end leaves the question as it was.
  const asked = usePaused(search, PAUSE_MS).trim()
  const searchWords = tr('Search HUID, tag or item')
  return (
    <Register
      read={() => huidRegister(asked)}
      question={[asked]}
      offline={tr('This needs the internet.')}
      top={
        <>
          <CheckOne />
          <Input
            placeholder={searchWords}
            style={{ marginVertical: 10 }}
            aria-label={searchWords}
            value={search}
            onChangeText={setSearch}
          />
        </>
      }
      empty={{
        title: tr('No HUIDs yet'),
        body: tr('A HUID appears here when a tag, a hallmarked piece or a bill carries one.'),
      }}
      renderSummary={({ total, inStock, sold }) => (
        <Body dim style={{ marginBottom: 8 }}>
          {trf('{0} HUIDs · {1} in stock · {2} sold', total, inStock, sold)}
        </Body>
      )}
      renderEntry={(row) => (
        <Entry key={row.id} item={row} name={row.huid} what={statusText(row.status)}>
          <Body dim>
            {[
              row.description,
              row.tagNo,
              row.netGrams && trf('{0} g', row.netGrams),
              row.billNumber,
            ]
              .filter(Boolean)
              .join(' · ')}
          </Body>
        </Entry>
      )}
    />
  )
}

/**
 * The order of the tests matters: a malformed HUID gets the message of the answer itself, a
 * well-formed one without a register entry is reported as absent, and only after that is
 * inRegister known to be there to take apart.
 */
function answerText({ formatOk, message, huid, inRegister }: HuidCheck): string {
  if (!formatOk) return tr(message)
  if (!inRegister) return trf('HUID {0} is not in your register.', huid)
  const { description, tagNo, status } = inRegister
  // An empty description gives way to the tag number: with description '' and tagNo 'R12', a piece
  // in stock reads 'R12, In stock'.
  return trf(
    'HUID {0} is in your register: {1}, {2}.',
    huid,
    description || (tagNo ?? ''),
    statusText(status),
  )
}

/** Looks one HUID up that somebody reads from a piece. */
function CheckOne() {
  const t = useTheme()
  const { online } = useConnection()
  const [huid, setHuid] = useState('')
  const [answer, setAnswer] = useState<HuidCheck | null>(null)
  const [failure, setFailure] = useState('')
  // The old failure is cleared at the press, so the text under the card belongs to the newest
  // check.
  const check = () => {
    setFailure('')
    // Success and failure are two arguments of one then. A failure also removes the earlier
    // answer, which would otherwise stand beside the error as if it were the result.
    huidCheck(huid.trim()).then(setAnswer, (error: unknown) => {
      setAnswer(null)
      setFailure(problemText(error))
    })
  }
  const words = tr('Check a HUID')
  return (
    <Card gap={8}>
      <Input
        placeholder={words}
        aria-label={words}
        maxLength={6}
        autoCapitalize="characters"
        value={huid}
        onChangeText={(text) => {
          setHuid(text.toUpperCase())
          // An answer belongs to the text that was checked, so a change of the text drops it.
          setAnswer(null)
        }}
      />
      <Btn
        kind="ghost"
        label={tr('Check')}
        disabled={!online || huid.trim() === ''}
        onPress={check}
      />
      {answer && (
        <>
          <Body {...(!answer.formatOk && { style: { color: t.danger } })}>
            {answerText(answer)}
          </Body>
          <Body dim>
            {tr(
              'BIS gives shops no lookup service. To verify a HUID, open the BIS CARE app, choose Verify HUID and type it there.',
            )}
          </Body>
        </>
      )}
      <Err text={failure} />
    </Card>
  )
}
