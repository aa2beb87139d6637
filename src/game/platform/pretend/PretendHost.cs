/*
 * Answers the game's calls on IMiniGameLib through a DispatchProxy, so that no class has to
 * implement the whole interface. The calls arrive in Invoke, where one switch matches the method's
 * name and the shape of its arguments. A case either returns its own result or breaks off to the
 * default result at the end. Sounds are kept in a dictionary by their id, and stored values and
 * files lie in one folder under names that FileOf makes. Questions go through Pretend.Ask, whose
 * two actions carry the answer back to the caller's callback.
 */
using System.Reflection;

namespace Holm.Game;

/// <summary>A mini game's host with storage, sounds, a word that it doesn't allow, reminders and questions. Of all else it notes the name.</summary>
#pragma warning disable CA1852 // The proxy derives from it.
internal class PretendHost : DispatchProxy
#pragma warning restore CA1852
{
    private const string BadWord = "dragonpoop";
    private const int MenuBottom = 80;

    private readonly Dictionary<uint, PretendSound> m_sounds = [];

    private static string Storage => Pretend.Folder("pretend-host");

    /// <summary>
    /// A case needs the right name and also the right number and runtime types of arguments. When a
    /// signature in the interface changes, its pattern here must follow, or the call drops through
    /// to the default result.
    /// </summary>
    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var method = targetMethod!;
        switch (method.Name, args)
        {
            case (nameof(IMiniGameLib.CreateAudio), [string src, uint id, bool isLoop, float volume, ..]):
                var sound = m_sounds[id] = new PretendSound();
                // The five callbacks are taken by position, and one that is null or no Action
                // becomes null. They are set before Init, which starts the loading that will call
                // them.
                sound.SetCallBack(args[4] as Action, args[5] as Action, args[6] as Action, args[7] as Action, args[8] as Action);
                sound.Init(src, id, isLoop, volume);
                break;
            case (nameof(IMiniGameLib.HasAudio), [uint id]):
                return m_sounds.ContainsKey(id);
            case (nameof(IMiniGameLib.PlayAudioByGID), [uint id]):
                // An id without a sound is passed over in silence, here as in the cases for
                // stopping, volume and destroying.
                m_sounds.GetValueOrDefault(id)?.Play();
                break;
            case (nameof(IMiniGameLib.StopAudioByGID), [uint id]):
                m_sounds.GetValueOrDefault(id)?.Stop();
                break;
            case (nameof(IMiniGameLib.StopAllAudio), _):
                foreach (var each in m_sounds.Values)
                    each.Stop();
                break;
            case (nameof(IMiniGameLib.SetAudioVolumeByGID), [uint id, float volume]):
                m_sounds.GetValueOrDefault(id)?.Volume = volume;
                break;
            case (nameof(IMiniGameLib.DestroyAudioByGID), [uint id]):
                m_sounds.Remove(id, out var over);
                over?.Destroy();
                break;
            case (nameof(IMiniGameLib.IsMiniGame), _):
                return true;
            case (nameof(IMiniGameLib.IsWXGame), _):
                return Pretend.Kind is "wx" or "browser";
            case (nameof(IMiniGameLib.GetConfigText), _):
                return DResources.LoadStreamTextAsset(AssetVersionMgr.ConfigFile);
            case (nameof(IMiniGameLib.IsDyGame), _):
                return Pretend.Kind is "dy" or "dy-ios";
            case (nameof(IMiniGameLib.GetPlatform), _):
                return Pretend.Kind == "dy-ios" ? "ios" : "android";
            case (nameof(IMiniGameLib.GetWXMenuButtonBoundingClientRect), [_]):
                // What is written into args goes back to the caller's by-reference parameters when
                // Invoke returns.
                args[0] = MenuBottom;
                break;
            case (nameof(IMiniGameLib.GetWXSafeArea), { Length: 8 }):
                // The pattern has made sure of eight places, which these values fill in order. A
                // screen of 1280 by 720 gives 0, 1280, 0, 720, 1280, 720, 1280, 720.
                object[] wholeScreen = [0, Screen.width, 0, Screen.height, Screen.width, Screen.height, Screen.width, Screen.height];
                wholeScreen.CopyTo(args, 0);
                break;
            // Without a file for the key the guard fails, and the end of the method supplies "" or
            // zero. Otherwise the return type decides the conversion, so the text "5" becomes the
            // number 5 for a method that returns an int.
            case (
                nameof(IMiniGameLib.GetStorageSync)
                    or nameof(IMiniGameLib.GetIntStorageSync)
                    or nameof(IMiniGameLib.GetFloatStorageSync),
                [string key]
            ) when File.Exists(FileOf(key)):
                return Convert.ChangeType(File.ReadAllText(FileOf(key)), method.ReturnType, CultureInfo.InvariantCulture);
            // Writing and reading both use the invariant culture, so 0.5 is read back as 0.5
            // whatever the machine's language.
            case (
                nameof(IMiniGameLib.SetStorageSync)
                    or nameof(IMiniGameLib.SetIntStorageSync)
                    or nameof(IMiniGameLib.SetFloatStorageSync),
                [string key, var value]
            ):
                File.WriteAllText(FileOf(key), Convert.ToString(value, CultureInfo.InvariantCulture));
                break;
            // Files share FileOf with the stored values, so a path and a key of the same name mean
            // the same file, and ClearStorageSync takes both.
            case (nameof(IMiniGameLib.ReadFileSync), [string path]):
                return AssetBundleUtil.ReadFile(FileOf(path));
            case (nameof(IMiniGameLib.WriteFileSync), [string path, byte[] bytes]):
                File.WriteAllBytes(FileOf(path), bytes);
                break;
            case (nameof(IMiniGameLib.RemoveStorageSync), [string key]):
                File.Delete(FileOf(key));
                break;
            case (nameof(IMiniGameLib.ClearStorageSync), _):
                // The folder comes back with the next use of Storage, which creates it when it is
                // missing.
                CommonHelper.DeleteDirectory(Storage);
                break;
            case (nameof(IMiniGameLib.SetClipboardData), [string text, var done, _]):
                Application.clipboard = text;
                (done as Action)?.Invoke();
                break;
            case (nameof(IMiniGameLib.RequirePrivacyAuthorize), [Action<bool> answer]):
                Pretend.Ask(G.R(Texts.Login.PretendAllow), () => answer(true), () => answer(false));
                break;
            // The callback is found by its type, wherever it stands among the arguments. Both
            // answers pass true first; only the second value tells yes from no.
            case (
                nameof(IMiniGameLib.Authorize)
                    or nameof(IMiniGameLib.AuthorizeUserInfo)
                    or nameof(IMiniGameLib.AuthorizeWxFriendInteraction),
                not null
            ) when args.OfType<Action<bool, bool>>().FirstOrDefault() is { } answer:
                Pretend.Ask(G.R(Texts.Login.PretendAllow), () => answer(true, true), () => answer(true, false));
                break;
            case (nameof(IMiniGameLib.SensitiveWordCheck), [string text, Action<bool> answer]):
                // Posted, so the caller's own code ends before the answer comes. Case doesn't
                // matter: "my DragonPoop" is refused too.
                MainThread.Post(() => answer(text.Contains(BadWord, StringComparison.OrdinalIgnoreCase)));
                break;
            case (nameof(IMiniGameLib.OnTouchSubscribe), [Action<long, int> touch, int type]):
                MainThread.Post(() => touch(1, type));
                break;
            case (nameof(IMiniGameLib.RequestSubscribeMessage), [string[] ids, Action<string, Dictionary<string, string>> answer]):
                // One answer holds for all ids: "a" and "b" both get "accept" or both "reject".
                // The ids must differ, because ToDictionary throws on a repeated key.
                Pretend.Ask(
                    G.R(Texts.Login.PretendRemind),
                    () => answer("", ids.ToDictionary(id => id, _ => "accept")),
                    () => answer("", ids.ToDictionary(id => id, _ => "reject"))
                );
                break;
            case var _ when method.ReturnType == typeof(void):
                Pretend.Note($"host {method.Name}");
                break;
        }
        // A value type needs a boxed default such as false or 0, since the proxy can't unbox null.
        // Strings get "" and other references null.
        return method.ReturnType == typeof(string) ? ""
            : method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType)
            : null;
    }

    private static string FileOf(string key) => Path.Combine(Storage, Uri.EscapeDataString(key));
}
