/*
 * Shows the rates of a chosen day in editable rows and saves them. The outer component holds the
 * day and the connection, and the inner one draws what useRateForm gives for that day: the board,
 * the rows, the errors and the state of saving. Each edit hands a new array of rows to the form,
 * and saving goes through the form too, a second time with a yes when it reports a big change.
 */
import { useState } from 'react'
import { getLang, tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { oldRatesDay } from '#/trade/rules/jewels/oldRatesDay'
import { dateText, dateTimeText, indiaDayOf } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { Body } from '#/ui/page/Body'
import { Here, usePlace } from '#/ui/page/leaving'
import { useTheme } from '#/ui/theme/theme'
import { useMaySend } from '#/desks/kit/useMaySend'
import { useAtTheTill } from '#/sell/till/staff/atTheTill'
import { BOARD_METALS, isStandard, metalWord } from '#/desks/jewellery/rules/rateRows'
import { RateRowCard } from './RateRowCard'
import { useRateForm } from './useRateForm'

/** Sets what a gram of each metal costs, today or on an earlier day. */
export function Board() {
  // A new day is set inside place.leave, and the same place is passed down through Here, which
  // ties the picker to the rows below it. The key on DayRates is the day, so another day mounts a
  // fresh form instead of carrying rows over.
  const { online } = useConnection()
  // Read once when the screen opens, so today does not move under a half-typed form at midnight. A
  // cleared date picker also falls back to this day.
  const [today] = useState(() => indiaDayOf(Date.now()))
  const [day, setDay] = useState(today)
  const place = usePlace()
  const label = tr('Rates for the day')
  return (
    <>
      <DatePick
        value={day}
        label={label}
        hint={label}
        onChange={(next) => place.leave(() => setDay(next || today))}
      />
      {/* What was typed for one day is not another day's. */}
      <Here value={place}>
        <DayRates key={day} day={day} today={today} online={online} />
      </Here>
    </>
  )
}

interface DayRatesProps {
  day: string
  today: string
  online: boolean
}

/**
 * The hooks must all run before the early return for loading, since React needs the same hooks in
 * the same order at each render.
 */
function DayRates({ day, today, online }: DayRatesProps) {
  const t = useTheme()
  const isToday = day === today
  // Days are compared as text, which gives the right order only while they are written year first
  // with leading zeros: '2025-03-09' comes before '2025-03-10'. A day ahead can be looked at, but
  // its save button stays disabled.
  const isAhead = day > today
  // A till is signed in as the owner: the person at it may be anybody.
  const person = useAtTheTill()
  // With nobody named at the till the rates may be changed; a named person must have the admin
  // role.
  const mayChange = !person || person.posRole === 'admin'
  // Governs the rows and the buttons that add a purity. The save button does not use it: it asks
  // form.canSave, mayChange and isAhead.
  const canChange = online && mayChange
  const form = useRateForm(day, isToday, online)
  useMaySend('PUT /metal-rates')
  const { board, rows, change, isSaving } = form
  // Undefined means the board is still being read. A null board goes on to the rows, just without
  // the line that says which day the rates are of.
  if (board === undefined) return <LoadingRows rows={5} />

  // Set when the board's rates are from an earlier day. It turns the line above the rows into a
  // warning, and is shown only while today is picked.
  const oldDay = board && oldRatesDay(board.board, today)
  // Tells a row whether its metal and purity are known already: a standard pair, or one among the
  // board's selling rates. A purity that has just a buying or bullion rate does not count unless
  // it is standard.
  const isOnBoard = (metal: string, purity: string) =>
    isStandard(metal, purity) ||
    Boolean(board?.board.items.some((row) => row.metal === metal && row.purity === purity))
  const saveWords = isToday ? tr("Save today's rates") : tr('Save the rates for this day')
  return (
    <>
      {!isToday && (
        <Note>
          {trf(
            'You are setting the rates for {0}. Only a bill dated that day (or later, with no newer rate) is priced from them.',
            fmtDay(day),
          )}
        </Note>
      )}
      {isAhead && (
        <Body style={{ color: t.danger }}>
          {tr(
            'A rate cannot be set for a day that has not come yet. Pick today or an earlier day.',
          )}
        </Body>
      )}
      {isToday && board && (
        <Body dim={!oldDay} style={{ marginBottom: 8, ...(oldDay && { color: t.warning }) }}>
          {oldDay
            ? trf('Rates of {0}: not set today', dateText(oldDay, getLang(), { year: false }))
            : trf(
                'Rates for {0} · read {1}',
                fmtDay(board.board.day ?? today),
                dateTimeText(board.at, getLang(), { year: false }),
              )}
          {!online && ` · ${tr('offline: the rates kept on this computer')}`}
        </Body>
      )}
      {!online && (
        <Note>
          {tr(
            'Setting the rates needs the internet. Bills made offline use the rates kept here, and keep them.',
          )}
        </Note>
      )}
      {!mayChange && (
        <Note>
          {tr('To set the rates, lock the till and let the owner or an admin unlock it.')}
        </Note>
      )}
      {rows.map((row, at) => (
        <RateRowCard
          // Rows are only ever added at the end.
          key={at}
          row={row}
          isKnown={isOnBoard(row.metal, row.purity)}
          online={canChange}
          onChange={(next) => change(rows.map((one, index) => (index === at ? next : one)))}
        />
      ))}
      <BtnRow>
        {BOARD_METALS.map((metal) => (
          <Btn
            key={metal}
            flex={1}
            kind="ghost"
            label={trf('+ Add a {0} purity', tr(metalWord(metal)))}
            disabled={!canChange}
            onPress={() => change([...rows, { metal, purity: '', SELL: '', BUY: '', BULLION: '' }])}
          />
        ))}
      </BtnRow>
      {form.error && <Body style={{ color: t.danger, marginTop: 10 }}>{form.error}</Body>}
      {form.bigChange && (
        <Card gap={4}>
          <Body style={{ color: t.danger }}>{form.bigChange}</Body>
          <BtnRow>
            <Btn
              flex={1}
              label={tr('Yes, save these rates')}
              disabled={isSaving}
              onPress={() => void form.save(true)}
            />
            <Btn
              flex={1}
              kind="ghost"
              label={tr('No, let me check')}
              onPress={form.dropBigChange}
            />
          </BtnRow>
        </Card>
      )}
      {form.isSaved && (
        <Body style={{ color: t.success, marginTop: 10 }}>
          {isToday
            ? tr("Today's rates are saved. New bills are priced from them.")
            : trf('The rates for {0} are saved.', fmtDay(day))}
        </Body>
      )}
      <BtnRow>
        <Btn
          flex={1}
          label={isSaving ? tr('Saving…') : saveWords}
          disabled={!form.canSave || !mayChange || isAhead}
          onPress={() => void form.save()}
        />
      </BtnRow>
      <Body dim style={{ marginTop: 8 }}>
        {tr('Only the owner or an admin can set the rates. Every change is kept in the history.')}
      </Body>
      <Section>{tr('How an ornament is priced')}</Section>
      {[
        tr(
          'Net weight × the rate a gram, plus making (₹ a gram, % of the metal, or ₹ for the piece), plus stones. GST is added by the GST engine.',
        ),
        tr('916, 750 and 585 are read as 22K, 18K and 14K: one rate serves both names.'),
        tr(
          'The buying rate is what you pay for old gold and buy-back; with none set, old gold is valued at the selling rate. The bullion rate is for bars and coins.',
        ),
      ].map((words) => (
        <Body key={words} style={{ marginBottom: 6 }}>
          {words}
        </Body>
      ))}
    </>
  )
}
