/*
 * Registers file drivers by adding them to the collection that the system holds.
 */
namespace Holm.Game;

public sealed partial class VfsSystem
{
    public void AddVfsDriver(IVfsDriver driver) => m_vfsDriver.Add(driver);
}
