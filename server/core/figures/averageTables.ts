/**
 * What an item costs is asked all the time, by every report, and changes only when goods come at a price. So the
 * averages are kept, and worked out anew from the first day on which something has changed. The database itself
 * notes that day: no way to move stock can forget it.
 */
export const AVERAGE_TABLES = `
  CREATE TABLE IF NOT EXISTS stock_averages (
    business_id TEXT NOT NULL,
    item_id TEXT NOT NULL,
    day TEXT NOT NULL,
    millis INTEGER NOT NULL,
    paise INTEGER,
    PRIMARY KEY (business_id, item_id, day)
  ) STRICT, WITHOUT ROWID;

  CREATE TABLE IF NOT EXISTS stock_averages_due (
    business_id TEXT NOT NULL,
    item_id TEXT NOT NULL,
    day TEXT NOT NULL,
    PRIMARY KEY (business_id, item_id)
  ) STRICT, WITHOUT ROWID;

  CREATE TRIGGER IF NOT EXISTS stock_moved AFTER INSERT ON stock_moves
  WHEN NEW.cost_paise IS NOT NULL OR EXISTS (
    SELECT 1 FROM stock_averages
    WHERE business_id = NEW.business_id AND item_id = NEW.product_id AND day > NEW.moved_on)
  BEGIN
    INSERT INTO stock_averages_due VALUES (NEW.business_id, NEW.product_id, NEW.moved_on)
      ON CONFLICT DO UPDATE SET day = min(day, excluded.day);
  END;

  CREATE TRIGGER IF NOT EXISTS stock_move_changed AFTER UPDATE OF product_id, cost_paise ON stock_moves
  BEGIN
    INSERT INTO stock_averages_due VALUES (NEW.business_id, NEW.product_id, NEW.moved_on)
      ON CONFLICT DO UPDATE SET day = min(day, excluded.day);
  END;
`
