using System.Globalization;

/// <summary>Page that copies the player's account ID, to look the player up in the backend.</summary>
sealed class CheatMenuCopyVelqorID : Component
{
    public static Box Build() => CheatUi.Page(new CheatMenuCopyVelqorID(), CheatUi.Buttons(CheatUi.Button("Copy player id", CopyOnClick)));

    static void CopyOnClick()
    {
        if (HxVelqorManager.HxInstance.VelqorUser is not { } user)
        {
            CheatUi.Print("Not logged in");
            return;
        }
        Clipboard.Text = user.VelqorID.ToString(CultureInfo.InvariantCulture);
        CheatUi.Print($"Copied {Clipboard.Text}");
    }
}
