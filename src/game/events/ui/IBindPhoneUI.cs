/*
 * Events for phone binding: a parameterless data refresh, and a countdown that carries its time as
 * an int.
 */
namespace Holm.Game;

/// <summary>Binding a phone number.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IBindPhoneUI
{
    [Unraised]
    void UpdateBindPhoneData();
    void UpdateCountDown(int recoverTime);
}
