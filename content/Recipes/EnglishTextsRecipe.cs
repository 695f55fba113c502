namespace Content;

/// <summary>The English texts. Another language is one more of these few lines.</summary>
sealed class EnglishTextsRecipe() : ATextsRecipe("english");
