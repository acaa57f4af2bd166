// The few calls that WatermelonDB makes of better-sqlite3, on Node's own SQLite: nothing to compile,
// and both databases are measured on the same engine with the same promise to the disk.
const { DatabaseSync } = require('node:sqlite')

module.exports = class {
  constructor(path) {
    this.file = new DatabaseSync(path)
    this.file.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL')
    this.open = true
    this.memory = path === ':memory:'
  }
  prepare(sql) {
    const statement = this.file.prepare(sql)
    return {
      run: (values = []) => statement.run(...values),
      get: (values = []) => statement.get(...values),
      all: (values = []) => statement.all(...values),
    }
  }
  exec(sql) {
    this.file.exec(sql)
  }
  pragma(text, { simple } = {}) {
    const rows = this.file.prepare(`PRAGMA ${text}`).all()
    return simple ? Object.values(rows[0] ?? {})[0] : rows
  }
  transaction(work) {
    return () => {
      this.file.exec('BEGIN')
      try {
        work()
        this.file.exec('COMMIT')
      } catch (error) {
        this.file.exec('ROLLBACK')
        throw error
      }
    }
  }
  close() {
    this.file.close()
    this.open = false
  }
}
