namespace Content;

// The languages of the game. To add one, add a line here and a folder with texts.
sealed class EnglishTextsRecipe() : ATextsRecipe("english");
sealed class GermanTextsRecipe() : ATextsRecipe("german");
sealed class FrenchTextsRecipe() : ATextsRecipe("french");
sealed class SpanishTextsRecipe() : ATextsRecipe("spanish");
sealed class JapaneseTextsRecipe() : ATextsRecipe("japanese")
{
    protected override string Finish(string text) => JapanesePhrases.Mark(text);
}

sealed class ArabicTextsRecipe() : ATextsRecipe("arabic");
sealed class ThaiTextsRecipe() : ATextsRecipe("thai");
