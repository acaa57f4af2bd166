/*
 * Holds what the user picks for the paper and works out which formats can be offered. The formats
 * depend on the trade's paper and on a saved printer, which is looked up after the first render,
 * so the list and the chosen format can change once that answer comes.
 */
import { useEffect, useState } from 'react'
import { savedPrinter } from '#/devices/print/printerSettings'
import { useTradeView } from '#/trade/useTradeView'
import {
  isThermal,
  PRINT_FORMATS,
  type Copy,
  type PrintFormat,
  type PrintOption,
} from '../delivery/rules/documentTables'
import { tradePaper } from '../render/tradePaper'

/**
 * A value switched off and on again moves to the end: 'words' toggled twice in hsn, words, bank,
 * sign gives hsn, bank, sign, words.
 */
const toggled = <T>(list: readonly T[], value: T): T[] =>
  list.includes(value) ? list.filter((other) => other !== value) : [...list, value]

/** On which paper, with which copies and with which blocks the bill is shown and printed. */
export function usePrintChoices() {
  const { paper } = useTradeView().profile
  const [hasPrinter, setHasPrinter] = useState(false)
  const [picked, pickFormat] = useState<PrintFormat | null>(null)
  const [template, pickTemplate] = useState<string | null>(null)
  const [copies, setCopies] = useState<readonly Copy[]>([])
  const [options, setOptions] = useState<readonly PrintOption[]>(['hsn', 'words', 'bank', 'sign'])

  useEffect(() => {
    void savedPrinter().then((printer) => setHasPrinter(printer !== null))
  }, [])

  const thermal = hasPrinter || isThermal(paper)
  const formats = PRINT_FORMATS.filter(({ value }) => thermal || !isThermal(value))
  const wanted = picked ?? tradePaper(paper, formats)
  // A format that is not on offer falls back to A4, so a thermal one never stays chosen when
  // thermal is false.
  const format = formats.find(({ value }) => value === wanted)?.value ?? 'A4'
  return {
    hasPrinter,
    formats,
    format,
    /** It comes out of the shop's receipt printer, which knows no designs. */
    isSlip: hasPrinter && isThermal(format),
    pickFormat,
    template,
    pickTemplate,
    copies,
    toggleCopy: (copy: Copy) => setCopies((now) => toggled(now, copy)),
    options,
    toggleOption: (option: PrintOption) => setOptions((now) => toggled(now, option)),
  }
}
