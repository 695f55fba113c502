using Quorvik.UI;

/// <summary>The heading of a section: how many of its stalls are in use, and a lock if the player can't use them.</summary>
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
