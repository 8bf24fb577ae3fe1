Pod::Spec.new do |s|
  s.name         = 'KivoSupportChat'
  s.version      = '1.0.0'
  s.summary      = 'The chat with the support team, and its help articles'
  s.homepage     = 'https://kivo.example'
  s.author       = 'Kivo'
  s.source       = { git: '' }
  s.platform     = :ios, '16.0'
  s.source_files = 'ios/*.m'
  s.dependency 'FreshchatSDK', '6.5.0'
  install_modules_dependencies(s)
end
