using System.Text;
using Quorvik.UI;

/// <summary>Shows details of a horse's traits, for developers. This game doesn't use it.</summary>
sealed class DebugHorseTraitsUI(ASmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse)
    {
        var lines = new StringBuilder()
            .Append("Primary Attribute: ").AppendLine(horse.AttributeIDs.ElementAtOrDefault(0))
            .Append("Hidden Attribute: ").AppendLine(horse.AttributeIDs.ElementAtOrDefault(1));
        for (int i = 0; i < horse.Traits.Count; i++) AddTrait(lines.AppendLine(), horse, i);
        text.Text = SmartTextParser.Escape(lines.ToString().TrimEnd());
    }

    static void AddTrait(StringBuilder lines, HorseModel horse, int index)
    {
        var trait = horse.Traits[index];
        string name = $"Trait {index + 1}";
        lines.AppendLine($"{name}: {trait.TraitID}").AppendLine($"{name} Rarity: {trait.TraitRarity}")
            .AppendLine($"{name} Level: {trait.TraitLevel}").Append($"{name} Level Up Task: ");
        if (HorseTraitLevelUpTasksManager.Instance.GetLevelUpTask(horse.ID, index) is { } task)
            lines.AppendLine().AppendLine(HorseTraitLevelUpTasksManager.GetTaskDescription(task))
                .AppendLine($"Progress: {MathF.Round(task.GetProgress())} / {MathF.Round(task.GetTarget())}");
        else lines.AppendLine("None");
    }
}
