/** Kinds of business by their branch, as the web editor knows them. */
export const industries: Record<string, string[]> = {
  'Home and garden': ['Plant shop', 'Garden centre', 'Florist', 'Furniture store', 'Interior design', 'Pottery studio', 'Landscaping'],
  'Food and drink': ['Bakery', 'Café', 'Restaurant', 'Coffee roastery', 'Wine shop', 'Catering', 'Organic farm', 'Ice cream parlour'],
  'Health and beauty': ['Hair salon', 'Yoga studio', 'Fitness', 'Dentist', 'Physiotherapy', 'Cosmetics shop', 'Nutrition advice'],
  'Arts and leisure': ['Bookshop', 'Art gallery', 'Dance school', 'Music lessons', 'Photography', 'Theatre', 'Bike shop', 'Toy shop'],
  'Fashion': ['Clothes shop', 'Shoe shop', 'Jewellery', 'Tailor', 'Second-hand fashion'],
  'Services': ['Accounting', 'Law firm', 'Marketing agency', 'Web design', 'Cleaning', 'Translation', 'Estate agent', 'Car repair'],
  'Education and causes': ['Language school', 'Online courses', 'Nursery school', 'Charity', 'Animal shelter', 'Museum'],
  'Travel': ['Hotel', 'Bed and breakfast', 'Travel agency', 'Campsite', 'City tours'],
};
