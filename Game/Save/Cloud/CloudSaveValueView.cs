using System.Globalization;
using Quorvik.Localisation;
using Quorvik.UI;

namespace Hx.CloudSave;

/// <summary>A value of a saved game.</summary>
readonly record struct LoadedCloudSaveValue(HxCloudSaveIdentifier? Id, CloudSaveValueType Type);

/// <summary>A line with the name and the value.</summary>
sealed class CloudSaveValueView(Box titleText, Box valueText) : Component, IInformationView<LoadedCloudSaveValue>
{
    const string Unknown = "---";

    public static Box Build(LoadedCloudSaveValue value, float size)
    {
        Box title = Ui.Text(Words.Of(""), size, Align.Left, Palette.InkSoft), amount = Ui.Label("", size, Align.Right);
        title.Add(new LayoutElement { Flexible = new(1, -1) });
        var view = new CloudSaveValueView(title, amount);
        view.Show(value);
        return new("Value")
        {
            new LayoutElement { Min = new(440, -1) }, new Row { Spacing = Gap.Base, Alignment = Align.Left }, view, title, amount,
        };
    }

    public void Show(LoadedCloudSaveValue value)
    {
        var (titleKey, pattern) = CloudSaveConfig.CloudSaveValues[value.Type];
        titleText.Get<LocaliseSmartText>()!.SetText(Words.Of(titleKey));
        valueText.Get<ASmartText>()!.Text = GetStringValue(value.Type, value.Id, pattern);
    }

    public static string GetStringValue(CloudSaveValueType type, HxCloudSaveIdentifier? id, string valueFormat)
    {
        if (id is not { TotalPlayed: > 0, VelqorID: > 0 }) return Unknown;
        return type switch
        {
            CloudSaveValueType.VelqorID => id.VelqorID.ToString(CultureInfo.InvariantCulture),
            CloudSaveValueType.TotalPlayed =>
                Filled(TimeSpanFormatter.UnixTimeSpanToFormattedString(id.TotalPlayed, useShort: true, keepZeros: true)),
            CloudSaveValueType.LastPlayed =>
                Filled(DateFormatter.ToFormatedDate(id.LastPlayedDateTime, DateTimeFormatStyle.Full, abbreviated: true)),
            CloudSaveValueType.Player => Utils.GetNumberString(id.PlayerLevel),
            CloudSaveValueType.Closet => Utils.GetNumberString(id.ClosetLevel),
            CloudSaveValueType.Story => $"{Utils.GetNumberString(id.StoryChapter)}-{Utils.GetNumberString(id.StoryMission)}",
            CloudSaveValueType.HorsesOwned => Filled(id.HorsesOwned),
            CloudSaveValueType.HorsesRehomed => Filled(id.HorsesRehomed),
            CloudSaveValueType.CurrencySC => Filled(id.SC),
            CloudSaveValueType.CurrencyPC => Filled(id.PC),
            CloudSaveValueType.DeviceName => id.DeviceName,
            CloudSaveValueType.DeviceUDID => id.UDID,
            _ => Unknown,
        };

        string Filled(object value) => string.Format(LocalisationManager.Instance.CultureInfo, valueFormat, value);
    }
}
