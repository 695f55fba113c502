namespace Content;

/// <summary>The English texts. Another language is one more of these few lines, and its name in Game/UI/TextLook.cs.</summary>
sealed class EnglishTextsRecipe() : ATextsRecipe("english");
