/*
 * Checks the spoken form of Spanish sentences under the locale es_es. Each pair gives a written
 * text and the reading that expect_readings must find for it, so a change to one rule shows up
 * next to the other rules that touch the same sentence. The tests are grouped by kind of
 * expression and share no state, and pairs can be added in any order.
 */
#include "tests/normalizer/sentencetest.h"

namespace vxtts {
namespace {

// Gender follows the noun and reaches back over the thousands: 21.000 personas gives veintiuna
// mil. The noun agua takes un although it is feminine, because it starts with a stressed a; amiga,
// stressed later, keeps una.
TEST(SpanishSentences, NumbersAgreeWithTheirNouns) {
  // The dot groups thousands and the comma marks decimals, so 1.234 is a whole number and 1,5 is
  // uno coma cinco. Leading zeros make 007 a string of digits.
  expect_readings(
      "es_es",
      {{"Tengo 1 libro, 1 casa, 1 amiga y 1 agua.", "Tengo un libro, una casa, una amiga y un agua."},
       {"Hay 21 libros, 21 casas y 200 mujeres.",
        "Hay veintiún libros, veintiuna casas y doscientas mujeres."},
       {"Hay 101 perros, 1.234 gatos y 21.000 personas.",
        "Hay ciento un perros, mil doscientos treinta y cuatro gatos y veintiuna mil personas."},
       {"Son 1.000.000 de euros y 2.500.000 pesos.",
        "Son un millón de euros y dos millones quinientos mil pesos."},
       {"1.000.000.000 de estrellas", "mil millones de estrellas"},
       {"El 1º capítulo, la 3ª vez y el 3er piso.", "El primer capítulo, la tercera vez y el tercer piso."},
       {"El número es 007.", "El número es cero cero siete."},
       {"Tiene 1,5 litros.", "Tiene uno coma cinco litros."},
       {"Comí 1/2 pan, 3/4 de pizza y 5/12 de tarta.",
        "Comí un medio pan, tres cuartos de pizza y cinco doceavos de tarta."}});
}

// The day comes before the month: 1/5/2012 is the first of May. A four-digit start turns the order
// round, so 2010-12-24 reads the same as 24-12-2010.
TEST(SpanishSentences, DatesAndTimes) {
  // Two parts with a colon are a clock time, three a duration: 14:30 against 1:30:15. Zero minutes
  // are not spoken, as in 8:00.
  expect_readings(
      "es_es",
      {{"El 1/5/2012 fue fiesta.", "El uno de mayo de dos mil doce fue fiesta."},
       {"Salió el 15 enero 2010.", "Salió el quince de enero de dos mil diez."},
       {"El 24-12-2010 y el 2010-12-24.",
        "El veinticuatro de diciembre de dos mil diez y el veinticuatro de diciembre de dos mil diez."},
       {"El 25/12/99 era sábado.",
        "El veinticinco de diciembre de mil novecientos noventa y nueve era sábado."},
       {"Lun, 5/3 2015 salimos.", "lunes, cinco de marzo de dos mil quince salimos."},
       {"Del 3-7 de mayo.", "Del tres a siete de mayo."},
       {"Son las 14:30 y abre a las 8:00.", "Son las catorce treinta horas y abre a las ocho horas."},
       {"El tren sale a las 9:15 am y llega a las 12:00 pm.",
        "El tren sale a las nueve quince de la mañana y llega a las doce del mediodía."},
       {"Abre de 9.30-10.30 h.", "Abre de nueve treinta horas a diez treinta horas."},
       {"Duró 3h20m.", "Duró tres horas y veinte minutos."},
       {"Duró 1:30:15.", "Duró una hora treinta minutos quince segundos."}});
}

// The currency chooses the name of the small unit: céntimos for €, centavos for $, peniques for £.
TEST(SpanishSentences, MoneyAndUnits) {
  // After entre, the hyphen in 10-20 is read y, while page and day ranges elsewhere take a.
  expect_readings(
      "es_es",
      {{"Cuesta 12,50 € y $3,50.",
        "Cuesta doce Euros y cincuenta céntimos y tres Dólares y cincuenta centavos."},
       {"Cuesta 1 €, 5,05 £ o 10 USD.",
        "Cuesta un Euro, cinco Libras y cinco peniques o diez Dólares Estadounidenses."},
       {"5 millones € y 3 mil dólares.", "cinco millones de Euros y tres mil dólares."},
       {"Cuesta 12,50 USD.", "Cuesta doce Dólares Estadounidenses y cincuenta centavos."},
       {"Cuesta entre 10-20 €.", "Cuesta entre diez y veinte Euros."},
       {"Pesa 1 kg y mide 5 m.", "Pesa un kilogramo y mide cinco metros."},
       {"Está en el km 5.", "Está en el kilómetro cinco."},
       {"Va a 100 km/h.", "Va a cien kilómetros por hora."},
       {"La casa tiene 20 m² y 5 m³.", "La casa tiene veinte metros cuadrados y cinco metros cúbicos."},
       {"Hace -5 °C hoy.", "Hace menos cinco grados Celsius hoy."}});
}

// A numeral agrees with what it counts, so Isabel II is segunda but Felipe VI is sexto. The higher
// XIII and XX are cardinals after the noun, yet XX before congreso is vigésimo.
TEST(SpanishSentences, RomanNumeralsAbbreviationsAndTelephones) {
  // Single letters such as V de Vendetta and clase C must stay letters.
  expect_readings("es_es",
                  {{"Felipe VI, Alfonso XIII e Isabel II.", "Felipe sexto, Alfonso trece e Isabel segunda."},
                   {"El siglo XX y el siglo V.", "El siglo veinte y el siglo quinto."},
                   {"Capítulo II, parte III.", "Capítulo segundo, parte tercera."},
                   {"El XX congreso.", "El vigésimo congreso."},
                   {"El Dos de Mayo y la V de Vendetta.", "El Dos de Mayo y la V de Vendetta."},
                   {"Juan C y la clase C.", "Juan C y la clase C."},
                   {"La V.ª y el XIV de la lista.", "La quinta y el catorce de la lista."},
                   {"Tel. 91 234 56 78.", "teléfono nueve uno, dos tres cuatro, cinco seis, siete ocho."},
                   {"Llame al 900 100 200.", "Llame al novecientos, uno cero cero, dos cero cero."},
                   {"Véase pág. 5-7.", "Véase página cinco a siete."}});
}

}  // namespace
}  // namespace vxtts
