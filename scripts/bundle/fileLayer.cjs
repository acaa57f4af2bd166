/** Where `expo-sqlite` has a browser read and write its file. */
const LAYER = 'node_modules/expo-sqlite/web/wa-sqlite/AccessHandlePoolVFS.js'
exports.LAYER = LAYER

/** What goes wrong there is told to SQLite in its own codes. */
exports.withCodes = (code, filename) =>
  filename.endsWith(LAYER)
    ? `${code}
import { answerInCodes } from '../../../../src/store/drivers/fileLayer'
answerInCodes(AccessHandlePoolVFS.prototype)
`
    : code
