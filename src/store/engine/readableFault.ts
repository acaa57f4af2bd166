import { tr } from '#/i18n/tr'

const FULL = /database or disk is full/
/** The last is all that a browser says of a list that it could not read. */
const BROKEN =
  /disk I\/O error|disk image is malformed|readonly database|unable to open database|Error finalizing statement/

/** A cashier can do something about a full or failing phone, but not with what SQLite says of it. */
export function readableFault(error: unknown): unknown {
  if (!(error instanceof Error)) return error
  if (FULL.test(error.message)) {
    return new Error(
      tr(
        'The storage of this device is full, so nothing was saved. Free some space and try again.',
      ),
      { cause: error },
    )
  }
  if (BROKEN.test(error.message)) {
    return new Error(
      tr('The storage of this device has a fault. Nothing was changed: try again.'),
      {
        cause: error,
      },
    )
  }
  return error
}
