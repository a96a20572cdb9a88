/*
 * Makes the event from a unit id, with Type.None and index 0 if GetById returns null.
 */
namespace E;

public partial class PlayVoice
{
    public static PlayVoice GetFromPool(VoiceType voiceType, int unitId, int voiceIndex) =>
        Api.Unit.GetById(unitId) is { } unit
            ? GetFromPool(voiceType, unit.UnitType(), unit.UnitIndex(), voiceIndex)
            : GetFromPool(voiceType, T.Unit.Type.None, 0, voiceIndex);
}
