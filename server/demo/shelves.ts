import { GROCERY, type Shelves } from './grocery'
import type { Trade } from './trades'

/** What each trade sells, in the form of the grocery's shelves. */
export const SHELVES: Record<Trade, Shelves> = {
  kirana: GROCERY,
  retail: {
    Phones: [
      ['8517', 1800, 'Smartphone 128 GB', 'black 15999, blue 15999'],
      ['8517', 1800, 'Keypad phone', 'black 1499'],
      ['8518', 1800, 'Wireless earphones', 'white 1299'],
      ['8507', 1800, 'Power bank', '10000 mAh 1199'],
    ],
    Home: [
      ['8528', 1800, 'LED television', '32 inch 13990, 43 inch 24990'],
      ['8516', 1800, 'Electric kettle', '1.5 L 899'],
      ['8516', 1800, 'Steam iron', '1 pc 1290'],
      ['8539', 1800, 'LED bulb', '9 W 110, 12 W 150'],
    ],
    School: [
      ['4901', 0, 'Maths textbook', 'Class 5 210'],
      ['4901', 0, 'English reader', 'Class 5 180'],
      ['4820', 0, 'Exercise book', '172 pages 45'],
    ],
    Spectacles: [['9003', 500, 'Metal frame', 'black 1450, gold 1650']],
  },
  garments: {
    Men: [
      ['6205', 500, 'Cotton shirt', 'M 899, L 899, XL 949'],
      ['6203', 500, 'Formal trousers', '32 1299, 34 1299'],
      ['6109', 500, 'Round-neck T-shirt', 'M 399, L 399'],
      ['6203', 1800, 'Wedding sherwani', '40 8999'],
    ],
    Women: [
      ['5007', 500, 'Silk saree', '1 pc 4999'],
      ['6204', 500, 'Cotton kurti', 'M 749, L 749'],
      ['6214', 500, 'Dupatta', '1 pc 299'],
    ],
    Cloth: [['5208', 500, 'Cotton suiting', 'by metre 220']],
  },
  restaurant: {
    Starters: [
      ['996331', 500, 'Paneer tikka', 'plate 240'],
      ['996331', 500, 'Veg manchurian', 'plate 190'],
      ['996331', 500, 'Masala papad', '1 pc 40'],
    ],
    'Main course': [
      ['996331', 500, 'Gujarati thali', '1 pc 220'],
      ['996331', 500, 'Dal fry', 'bowl 150'],
      ['996331', 500, 'Paneer butter masala', 'bowl 230'],
      ['996331', 500, 'Jeera rice', 'plate 130'],
      ['996331', 500, 'Butter roti', '1 pc 20'],
    ],
    Drinks: [
      ['996331', 500, 'Sweet lassi', 'glass 70'],
      ['996331', 500, 'Masala chai', 'cup 25'],
      ['2201', 500, 'Water bottle', '1 L 20'],
    ],
  },
  pharmacy: {
    Medicines: [
      ['3004', 500, 'Paracetamol 500 mg', 'strip of 10 18'],
      ['3004', 500, 'Paracetamol 650 mg', 'strip of 15 31'],
      ['3004', 500, 'Alprazolam 0.25 mg', 'strip of 10 24'],
      ['3004', 500, 'Cetirizine 10 mg', 'strip of 10 22'],
      ['3004', 500, 'Amoxicillin 500 mg', 'strip of 10 96'],
      ['3004', 500, 'Metformin 500 mg', 'strip of 15 34'],
      ['3004', 500, 'Pantoprazole 40 mg', 'strip of 15 128'],
      ['3004', 500, 'Cough syrup', '100 ml 105'],
    ],
    'First aid': [
      ['3005', 500, 'Crepe bandage', '10 cm 145'],
      ['3005', 500, 'Cotton roll', '100 g 65'],
    ],
    'Controlled medicines': [['3004', 500, 'Tramadol 50 mg', 'strip of 10 68']],
  },
  automobile: {
    Parts: [
      ['8708', 1800, 'Brake pads, front', 'set 1450'],
      ['8708', 1800, 'Clutch plate', '1 pc 2890'],
      ['8714', 1800, 'Motorcycle chain kit', 'set 1180'],
      ['4011', 1800, 'Car tyre', '165/80 R14 4350'],
      ['8507', 1800, 'Car battery', '35 Ah 4290'],
    ],
  },
  services: {
    Products: [
      ['3305', 500, 'Salon shampoo', '300 ml 420'],
      ['3304', 1800, 'Face serum', '30 ml 590'],
    ],
  },
  transport: { Packing: [['4818', 1800, 'Packing paper', 'roll 350']] },
  jewellery: {
    Gold: [
      ['7113', 300, 'Gold ring 22K', '4 g 52000'],
      ['7113', 300, 'Gold chain 22K', '10 g 129000'],
    ],
    Silver: [['7113', 300, 'Silver anklets', '60 g 9800']],
  },
  contractor: {
    Materials: [
      ['2523', 1800, 'Cement', 'bag 390'],
      ['7214', 1800, 'Steel bars 12 mm', '12 m 720'],
    ],
  },
  mandi: {
    Produce: [
      ['0703', 0, 'Onions', 'loose 24'],
      ['0701', 0, 'Potatoes', 'loose 18'],
      ['1001', 0, 'Wheat', 'loose 27'],
      ['0909', 500, 'Cumin', 'loose 240'],
    ],
  },
  clinic: { Medicines: [['3004', 500, 'Paracetamol 500 mg', 'strip of 10 18']] },
  realty: { Materials: [['2523', 1800, 'Cement', 'bag 390']] },
  manufacturing: {
    Goods: [
      ['9403', 1800, 'Steel cupboard', '1 pc 11500'],
      ['9401', 1800, 'Office chair', '1 pc 3900'],
    ],
    'Raw materials': [['7214', 1800, 'Steel sheet', '8 x 4 ft 2650']],
  },
  other: {
    General: [
      ['7323', 500, 'Steel dabba', '1 kg 180, 5 kg 520'],
      ['3924', 1800, 'Plastic bucket', '15 L 240'],
      ['6601', 500, 'Umbrella', '1 pc 390'],
    ],
  },
}

/** SAC code, GST rate, name and price in rupees. */
export const SERVICES: Partial<
  Record<Trade, readonly (readonly [string, number, string, number])[]>
> = {
  kirana: [['996812', 1800, 'Home delivery', 40]],
  retail: [['998719', 1800, 'Screen replacement', 1500]],
  garments: [['998821', 500, 'Alteration', 80]],
  automobile: [
    ['998714', 1800, 'General service', 1200],
    ['998714', 1800, 'Wheel alignment', 400],
  ],
  services: [
    ['999721', 500, 'Haircut', 250],
    ['999722', 500, 'Facial', 900],
    ['999722', 500, 'Bridal make-up', 9000],
  ],
  transport: [['996511', 500, 'Freight', 5000]],
  jewellery: [['998719', 1800, 'Polish and repair', 300]],
  contractor: [['995411', 1800, 'Civil work', 100000]],
  clinic: [['999312', 0, 'Consultation', 400]],
  realty: [['995411', 500, 'Stage payment', 500000]],
}
