using Quorvik.UI;

/// <summary>The head of a section of stalls: how many are taken, and whether the player may use them.</summary>
sealed class StablesStallAccordionHeaderUI(ASmartText stallCountText, SceneObject lockIcon) : Component
{
    public void Init(int occupiedCount, int numStalls, bool showLockIcon, bool onlyOccupiedCount)
    {
        bool isAlone = onlyOccupiedCount || (showLockIcon && HxConsentManager.Instance.IsAgeRestrictedUser);
        string occupied = Utils.GetNumberString(occupiedCount);
        stallCountText.Text = isAlone ? occupied : $"{occupied}/{Utils.GetNumberString(numStalls)}";
        lockIcon.Active = showLockIcon;
    }
}
