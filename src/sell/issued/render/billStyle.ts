import { SIGN_STYLE } from './signHtml'

export type PaperSize = 'A4' | 'A5'

/**
 * On A5 the body is 9px and `h1` at 1.5em comes to 13.5px; on A4 it is 10.5px and 15.75px.
 * `.narrow` and `.hsn` start hidden: `.hsn.on` shows the code list, and rules appended later can
 * show either. In `.ends` the sums come first in the markup, and `order: 1` moves them to the
 * right of the terms.
 */
export const billStyle = (size: PaperSize): string => `${SIGN_STYLE}
@page { size: ${size}; margin: 12mm; }
body { line-height: 1.4; font-family: sans-serif; font-variant-numeric: tabular-nums; font-size: ${size === 'A5' ? '9px' : '10.5px'}; }
section { page-break-after: always; }
section:last-child { page-break-after: auto; }
h1 { font-size: 1.5em; letter-spacing: 1px; margin: 10px 0 4px; }
.shop { font-size: 1.4em; font-weight: bold; }
.copy { text-align: right; font-weight: bold; }
.row { display: flex; justify-content: space-between; }
.to { margin: 8px 0; padding-top: 6px; border-top: 1px solid; }
.decl { border: 1px solid; padding: 3px 6px; margin-top: 4px; font-weight: bold; }
tr, .last, .totals, .hsn, .foot { break-inside: avoid; }
.end { padding: 0; }
table { width: 100%; border-collapse: collapse; }
.lines th, .lines td { border-bottom: 1px solid; padding: 3px 4px; text-align: left; vertical-align: top; }
.lines th.n, .lines td.n, .n { text-align: right; white-space: nowrap; }
/* A name without a blank would push the amounts off the paper. */
.lines td:nth-child(2) { min-width: 9em; }
.lines td:nth-child(2), .shop, .head, .to, .terms, .row { overflow-wrap: anywhere; }
.s { font-size: 0.85em; }
.narrow { display: none; }
.totals { width: 50%; margin-left: 50%; margin-top: 6px; }
.totals td { padding: 2px 4px; }
.b td { font-weight: bold; font-size: 1.2em; border-top: 1px solid; }
.terms { margin-top: 10px; font-size: 0.9em; }
.ends { display: flex; flex-wrap: wrap; align-items: flex-start; }
.ends .sums { order: 1; width: 50%; margin-left: auto; }
.ends .totals { width: 100%; margin-left: 0; }
.ends .terms { width: 47%; margin-top: 8px; }
.logo { max-width: 60mm; max-height: 20mm; margin-bottom: 4px; display: block; }
.hsn { display: none; width: 60%; margin-top: 10px; font-size: 0.85em; }
.hsn.on { display: table; }
.words { text-align: right; font-size: 0.9em; }
.foot { align-items: flex-end; gap: 10px; margin-top: 14px; overflow-wrap: normal; }
.pays { display: flex; flex-wrap: wrap; align-items: center; gap: 6px 14px; max-width: 60%; }
.pay { display: flex; align-items: center; gap: 8px; }
.pay svg { width: 26mm; height: 26mm; }
.powered { flex: 1; font-size: 0.85em; text-align: center; opacity: 0.7; }
`
