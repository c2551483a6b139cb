// The lengths share no divisor, so no two people of the crowd are named alike.
const SURNAMES = words(`Иванов Смирнов Кузнецов Попов Васильев Соколов Михайлов Новиков Фёдоров
  Морозов Волков Алексеев Семёнов Егоров Павлов Козлов Степанов Николаев Юсупов Макаров Никитин
  Захаров Зайцев Соловьёв Борисов Яковлев Рахимов Романов Воробьёв Абдуллаев Тарасов`);
const MEN = words(`Артём Дмитрий Сергей Андрей Никита Руслан Илья Кирилл Егор Азиз Павел Роман
  Владислав Олег Марат Глеб Антон`);
const WOMEN = words('Мария Ольга Дарья Алина Елена Ксения Полина');
const FATHERS = words(`Александров Сергеев Викторов Андреев Иванов Николаев Маратов Петров Юрьев
  Алексеев Романов Борисов Олегов`);
const STREETS = words('Гоголя Фрунзе Кирова Ватутина Есенина Блюхера Титова Восход Крылова');

function words(text: string) {
  return text.split(/\s+/);
}

export const nth = <Item>(list: readonly Item[], index: number) =>
  list[index % list.length] as Item;

/** The same person for the same index in every park; one in six is a woman. */
export function personAt(index: number) {
  const [surname, father] = [nth(SURNAMES, index), nth(FATHERS, index)];
  const name =
    index % 6 === 4
      ? `${surname}а ${nth(WOMEN, index)} ${father}на`
      : `${surname} ${nth(MEN, index)} ${father}ич`;
  const twoDigits = (from: number, count: number) =>
    String(from + (index % count)).padStart(2, '0');
  return {
    name,
    phone: `923${String(1_000_000 + index * 73_417)}`,
    birthday: `${1985 + (index % 19)}-${twoDigits(1, 12)}-${twoDigits(1, 28)}`,
    address: `Новосибирск, ул. ${nth(STREETS, index)}, ${1 + ((index * 7) % 60)}`,
  };
}
