using Quorvik.UI;

/// <summary>The card of an unlocked feature.</summary>
sealed class RewardFeatureUI : ScrollGridObject
{
    readonly GameFeatureComposite m_featureComposite = new();

    public static Box Build()
    {
        var card = new RewardFeatureUI();
        var name = Ui.Label(Words.Of(""));
        name.Add(new GameFeatureTitleUI(name.Get<LocaliseSmartText>()!));
        var box = UnlockCard.Build(card, "unlock", name, out var picture);
        picture.Owner.Add(new GameFeaturePictureUI(picture));
        box.Add(card.m_featureComposite);
        return box;
    }

    public void Init(GameFeature feature) => m_featureComposite.Show(feature);
}
