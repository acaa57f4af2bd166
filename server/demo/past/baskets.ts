/** Items by their names on the shelf, and how much of each. */
export type Goods = Readonly<Record<string, number>>

/** What people come in for between two larger purchases: how often beside the others, and the most that they take. */
export const DAILY: Readonly<Record<string, readonly [often: number, most: number]>> = {
  'Toned milk 500 ml': [12, 2],
  'Full cream milk 500 ml': [6, 2],
  'Sandwich bread 400 g': [6, 1],
  'Pav 6 pcs': [6, 2],
  'Eggs 6 pcs': [5, 2],
  'Curd 400 g': [4, 1],
  'Masala buttermilk 200 ml': [4, 4],
  'Paneer 200 g': [3, 2],
  'Marie biscuits 120 g': [3, 2],
  'Cream biscuits 60 g': [3, 3],
  'Milk rusk 200 g': [3, 1],
  'Potato chips, masala 28 g': [4, 3],
  'Potato chips, salted 28 g': [3, 3],
  'Ratlami sev 200 g': [3, 1],
  'Instant noodles 70 g': [4, 4],
  'Milk chocolate 13 g': [3, 3],
  'Cola 750 ml': [3, 2],
  'Drinking water 1 L': [3, 2],
  'Sugar 1 kg': [3, 1],
  'Strong tea 100 g': [3, 1],
  'Kolam rice loose': [3, 3],
  'Moong dal loose': [2, 1],
  'Chana dal loose': [2, 1],
  'Groundnuts loose': [2, 1],
  'Detergent bar 250 g': [2, 2],
  'Dish wash bar 130 g': [2, 2],
  'Shampoo 5.5 ml': [3, 5],
  'Agarbatti, mogra 15 pcs': [2, 2],
  'Matches 10 pcs': [1, 1],
  'Ball pen, blue 1 pc': [2, 2],
  'Exercise book 172 pages': [2, 3],
}

/** A household’s month: each row is one need, and the packs that it is bought in. */
export const MONTHLY: readonly Goods[] = [
  { 'Lokwan wheat loose': 15, 'Chakki atta 10 kg': 1, 'Chakki atta 5 kg': 2 },
  { 'Basmati rice 5 kg': 1, 'Sona masoori rice 5 kg': 1, 'Kolam rice loose': 5 },
  { 'Toor dal loose': 2, 'Toor dal 1 kg': 2 },
  { 'Moong dal loose': 1, 'Moong dal 1 kg': 1, 'Green moong loose': 1, 'Chana dal loose': 1 },
  { 'Urad dal 500 g': 1, 'Kabuli chana 500 g': 1, 'Rajma 500 g': 1, 'Masoor dal 500 g': 1 },
  {
    'Groundnut oil 5 L': 1,
    'Groundnut oil 1 L': 4,
    'Cottonseed oil 1 L': 5,
    'Sunflower oil 5 L': 1,
  },
  { 'Cow ghee 500 ml': 1, 'Cow ghee 1 L': 1 },
  { 'Sugar 5 kg': 1, 'Sugar 1 kg': 4 },
  { 'Jaggery loose': 1, 'Jaggery powder 500 g': 1, 'Iodised salt 1 kg': 2 },
  { 'Strong tea 500 g': 1, 'Strong tea 250 g': 2, 'Strong tea 1 kg': 1 },
  { 'Besan 1 kg': 1, 'Besan 500 g': 2, 'Thick poha 500 g': 1, 'Sooji 500 g': 1 },
  { 'Turmeric powder 200 g': 1, 'Red chilli powder 200 g': 1, 'Coriander powder 200 g': 1 },
  { 'Cumin seeds 100 g': 1, 'Mustard seeds 100 g': 1, 'Garam masala 100 g': 1, 'Hing 10 g': 1 },
  { 'Neem soap 4 x 75 g': 1, 'Sandal soap 3 x 75 g': 2, 'Hand wash 750 ml': 1 },
  { 'Toothpaste 200 g': 1, 'Coconut hair oil 200 ml': 1, 'Shampoo 180 ml': 1 },
  { 'Washing powder 1 kg': 2, 'Washing powder 4 kg': 1, 'Liquid detergent 1 L': 1 },
  { 'Dish wash liquid 500 ml': 1, 'Floor cleaner 1 L': 1, 'Toilet cleaner 500 ml': 1 },
  { 'Urad papad 200 g': 1, 'Mango pickle 500 g': 1, 'Tomato ketchup 500 g': 1 },
]

/** What a festival adds to it. */
export const FESTIVE: readonly Goods[] = [
  { 'Sugar 1 kg': 2 },
  { 'Besan 1 kg': 1, 'Maida 1 kg': 2, 'Sooji 1 kg': 1 },
  { 'Cow ghee 1 L': 1, 'Cow ghee 500 ml': 1, 'Vanaspati 1 kg': 1 },
  { 'Cashews 250 g': 1, 'Almonds 250 g': 1, 'Cashews 500 g': 1 },
  { 'Raisins 100 g': 1, 'Green cardamom 10 g': 1, 'Dates 250 g': 1 },
  { 'Gulab jamun mix 175 g': 2, 'Khatta meetha mix 200 g': 2, 'Aloo bhujia 400 g': 1 },
  { 'Milk chocolate 110 g': 2, 'Butter cookies 200 g': 2, 'Rose sharbat 750 ml': 1 },
  { 'Agarbatti, mogra 100 pcs': 1, 'Candles 10 pcs': 1, 'Camphor 50 g': 1 },
]

/** What a hotel and a canteen cook with. */
export const KITCHENS: Readonly<Record<string, readonly Goods[]>> = {
  'Hotel Sagar': [
    { 'Groundnut oil 15 L': 1, 'Cottonseed oil 15 L': 1 },
    { 'Basmati rice 10 kg': 1 },
    { 'Toor dal loose': 6, 'Chana dal loose': 6 },
    { 'Besan 1 kg': 5, 'Maida 1 kg': 6 },
    { 'Paneer 200 g': 8, 'Salted butter 500 g': 2 },
    { 'Red chilli powder 500 g': 1, 'Turmeric powder 500 g': 1, 'Coriander powder 500 g': 1 },
    { 'Paper napkins 100 pcs': 4 },
  ],
  'Anand Canteen Services': [
    { 'Sona masoori rice 25 kg': 1 },
    { 'Cottonseed oil 15 L': 1 },
    { 'Toor dal loose': 10, 'Moong dal loose': 8 },
    { 'Sugar 5 kg': 2 },
    { 'Strong tea 1 kg': 2 },
    { 'Chakki atta 10 kg': 3 },
    { 'Iodised salt 1 kg': 4, 'Cumin seeds 250 g': 2 },
    { 'Dish wash liquid 500 ml': 3, 'Floor cleaner 1 L': 2 },
  ],
}
