namespace Content;

// The languages of the game. Another one is one more of these lines, and a folder of texts.
sealed class EnglishTextsRecipe() : ATextsRecipe("english");
sealed class GermanTextsRecipe() : ATextsRecipe("german");
sealed class FrenchTextsRecipe() : ATextsRecipe("french");
sealed class SpanishTextsRecipe() : ATextsRecipe("spanish");
sealed class JapaneseTextsRecipe() : ATextsRecipe("japanese");
sealed class ArabicTextsRecipe() : ATextsRecipe("arabic");
sealed class ThaiTextsRecipe() : ATextsRecipe("thai");
