// The game's managers are singletons of one main thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
